// Fills report.html with the results of the child and the day that its address names.
const query = new URLSearchParams(location.search);
const find = (selector, within = document) => within.querySelector(selector);
const put = (selector, text, within) => find(selector, within).textContent = text;

async function fetchReport() {
  const report = 11;
  const answer = await fetch('/s/zmf/get', {
    method: 'POST',
    headers: {'Authorization': query.get('zmtoken'), 'Content-Type': 'application/json'},
    body: JSON.stringify({
      accountID: query.get('userId'),
      childID: Number(query.get('kidId')),
      gameData: JSON.stringify({type: report, data: {courseId: query.get('courseId')}})})});
  const {code, data} = await answer.json();
  if (code === 1080) return null;  // the link is older than a month, or its WeChat is no longer linked
  return JSON.parse(JSON.parse(data.gameData).data);
}

/// A copy of a template for each entry. A section without any is left out.
function list(selector, template, entries, fill) {
  const box = find(selector);
  box.closest('section').hidden = !entries.length;
  box.replaceChildren(...entries.map(entry => {
    const item = find(template).content.firstElementChild.cloneNode(true);
    fill(item, entry);
    return item;
  }));
}

function fillBar(within, got, most) { find('.bar i', within).style.width = (most ? 100 * got / most : 0) + '%'; }

function showTime(selector, seconds) {
  put(selector + ' b', seconds < 100 ? seconds : Math.ceil(seconds / 60));
  put(selector + ' span', seconds < 100 ? '秒钟{{ s|}}' : '分钟{{ min|}}');
}

/// A recording, which only its own family gets. Nobody but our backend is shown the token.
async function fetchVoice(address) {
  const isOurs = new URL(address, location).origin === location.origin;
  const answer = await fetch(address, {headers: isOurs ? {'Authorization': query.get('zmtoken')} : {}});
  if (!answer.ok) throw new Error(answer.status);
  return URL.createObjectURL(await answer.blob());
}

let voice;  // one speaks at a time
async function play(key, address) {
  const show = (text, english, playing) => () => {
    put('small', text, key);
    find('small', key).dataset.english = english;
    key.classList.toggle('playing', playing);
  };
  voice?.pause();
  const mine = voice = new Audio();
  voice.onplaying = show('正在播放…', '{{playing…|}}', true);
  voice.onpause = show('点击播放', '{{tap to play|}}', false);
  voice.onended = show('再听一次', '{{play again|}}', false);
  voice.onerror = show('没能播放，再点一下', '{{tap to try again|}}', false);
  key.voice ??= await fetchVoice(address).catch(() => null);
  if (!key.voice) return mine.onerror();
  if (voice !== mine) return;  // another one was tapped meanwhile
  mine.src = key.voice;
  mine.play().catch(() => {});  // onerror tells
}

/// English under the Chinese that the glossary knows, for parents who read none. The others see how a word is read.
function gloss(glossary) {
  const readsChinese = {{false|true}};
  const glossed = '#kid b, h2, #title, #counters small, #learnt .card, #voices b, #days b, #ability *';
  for (const element of document.querySelectorAll(glossed)) {
    const [, english, reading] = glossary.find(([chinese]) => chinese === element.textContent) ?? [];
    const parts = [element.matches('.card') && reading, !readsChinese && english].filter(Boolean);
    if (parts.length) element.dataset.english = parts.join(' · ');
  }
}

function show(report) {
  put('#kid span', report.kidName + '的');
  put('#title', report.title);
  put('#stars b', report.starsGotNum + ' / ' + report.starsTotalNum);
  fillBar(find('#stars'), report.starsGotNum, report.starsTotalNum);
  showTime('#time', report.totalTime);
  put('#count b', report.numOfExercises);
  showTime('#spoken', report.voiceTime);
  list('#voices', '#voice', report.exercises, (key, exercise) => {
    put('b', exercise.question, key);
    key.onclick = () => play(key, exercise.voiceUrl);
  });
  put('#learntTitle', report.isWeekReport ? '这一周学到' : '今天学到');
  list('#learnt', '#word', report.isWeekReport ? report.weekLearnt : report.todayLearnt,
       (card, word) => card.textContent = word);
  list('#days', '#day', report.progress, (line, day) => {
    put('b', day.key, line);
    put('span:last-child', day.value, line);
    fillBar(line, ...day.value.split('/').map(Number));
  });
  put('#ability b', report.ability.key);
  put('#ability p', report.ability.value);
  gloss(report.glossary);
}

async function load() {
  let shown = '#trouble';
  try {
    const report = await fetchReport();
    if (report) show(report);
    shown = report ? 'main' : '#refused';
  } catch {}
  for (const part of ['main', '#refused', '#trouble']) find(part).hidden = part !== shown;
}

// These buttons speak to the application. A parent who comes from WeChat reads the report in a browser.
find('main nav').hidden = !navigator.userAgent.includes(' App/zumoko-');
const upright = () => innerHeight > innerWidth;
find('#turn').onclick = () => location = 'pagora://rotation?direction=' + (upright() ? 'landscape' : 'portrait');
(onresize = () => put('#turn', upright() ? '横着看' : '竖着看'))();
load();

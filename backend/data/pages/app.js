// Lets a page ask the application for something, and shows what it is told.
const query = new URLSearchParams(location.search);
const find = selector => document.querySelector(selector);

/// "path?name=value": each value is written as an address wants it.
function ask(path, values) {
  location = 'pagora://' + path + '?' +
      Object.entries(values).map(([name, value]) => name + '=' + encodeURIComponent(value)).join('&');
}
/// The application takes all that follows the "=" as it stands.
function askPlain(path, value) { location = 'pagora://' + path + '?data=' + value; }

const hasWeChat = query.get('isWeChatInstalled') !== 'False';
for (const element of document.querySelectorAll('[data-wechat]')) {
  element.hidden = element.dataset.wechat !== String(hasWeChat);
}

const told = {'wechat_sharing=WeChatShareToFriend': '{{Sent to a friend.|已发给好友。}}', 'wechat_sharing=WeChatShareToMoments': '{{Shown in Moments.|已分享到朋友圈。}}'};
addEventListener('AppNotify', event => {
  if (event.detail.startsWith('image=')) return showPicture(event.detail.slice('image='.length));
  if (told[event.detail]) find('#told').textContent = told[event.detail];
});

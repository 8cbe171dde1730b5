"""What the application can't notice when it reads a course: names that it looks up later, numbers that have to
agree, and questions that no child can answer. tools/check-content runs these checks.

A check gets each text or record that stands in certain fields, and the course. It yields what is wrong: a value of the
file, which knows its line, and a sentence."""

import bz2
import functools
import itertools
import re
import unicodedata
from collections import Counter, defaultdict
from dataclasses import dataclass

from commented_json import Record, Text

HAN = re.compile("[\u4e00-\u9fff]")
SPOKEN = re.compile(r"\w+: (.*?) *\[(.*)\]")  # teacher: 你好！[nǐ hǎo]
PICTURES = "Assets/BundledResources/"
FILMS = "backend/data/configuration/customGameData.json"
NO_FILM = FILMS + ' has no film with the taskId "{}"'

CHECKS = []


@dataclass
class Course:
    modules: dict  # by name: how many of its steps give stars, and how many send a result
    templates: dict  # the same
    places: set
    pictures: set  # their addresses
    films: set  # the ids of the tasks and modules that show them
    icons: set  # the names of the tasks that have one
    glossary: set  # the words that have a translation


def each(kind, fields=".*"):
    """The function below checks each text or record in these fields. What is in a list stands in the list's field."""

    def add(check):
        CHECKS.append((kind, re.compile(fields), check))
        return check

    return add


def listed(value):
    """A list of one thing may be written without brackets."""
    return value if isinstance(value, list) else [] if value is None else [value]


def repeated(pairs):
    """The pairs whose first value an earlier pair has, too."""
    taken = set()
    for key, value in pairs:
        if key in taken:
            yield key, value
        taken.add(key)


# Names.


def each_name(fields, known, message):
    """The names in these fields have to be among those that the course has as `known`."""

    @each(Text, fields)
    def check_name(name, course):
        if name not in getattr(course, known):
            yield name, message.format(name)


each_name("lessonModule?NameList", "modules", 'there is no module "{}"')
each_name("Template|overrideTemplatePath|contentLoadPath", "templates", 'there is no template "{}"')
each_name("place", "places", 'there is no place "{}"')
each_name("videoUrlKey", "films", NO_FILM)
each_name("taskName", "icons", 'taskIconList has no icon for "{}"')


@each(Text, "showName|weekName|courseName|taskName|learnedStrings")
def check_translation(name, course):
    if HAN.search(name) and name not in course.glossary:
        yield name, f"the glossary has no English for {name}"


@each(Record, "weekList")
def check_week_name(week, course):
    if week.get("index") and f"第{week['index']}周" not in course.glossary:
        yield week, f"the glossary has no English for 第{week['index']}周"


@each(Text, "circleIconPath|taskIconList")
def check_picture(address, course):
    if "/" in address and address not in course.pictures:
        whole = f"{PICTURES}{address}.svg"
        yield address, f'there is no picture "{address}"' + (f"; write {whole}" if whole in course.pictures else "")


# Weeks, days and tasks.


def weeks_of(catalogue):
    return [week for semester in catalogue["semesterList"] for week in listed(semester.get("weekList"))]


def days_of(catalogue):
    """The id of each day, and the day."""
    for week in weeks_of(catalogue):
        for number, day in enumerate(listed(week.get("courseList")), 1):
            yield f"{week.get('id')}C{number}", day


def tasks_of(day):
    """The number of each task, and the task. Those without a number of their own are counted."""
    places = itertools.count(1)
    for task in listed(day.get("courseTaskList")):
        yield task.get("number") or next(places), task


@each(Record, "LKDataManager")
def check_contents(catalogue, _):
    for kind, inner, records in (
        ("semester", "weekList", [(None, semester) for semester in catalogue["semesterList"]]),
        ("week", "courseList", [(week.get("id"), week) for week in weeks_of(catalogue)]),
        ("day", "courseTaskList", list(days_of(catalogue))),
    ):
        filled = {id for id, record in records if record.get(inner)}
        for _, record in records:
            other = record.get("sameAs")
            if other and other not in filled:
                yield other, f'there is no {kind} "{other}" that has its own {inner}'
            elif not other and not record.get(inner):
                yield record, f"the {kind} is empty: it has no {inner}"


@each(Record, "LKDataManager")
def check_weeks(catalogue, _):
    for id, week in repeated((week.get("id"), week) for week in weeks_of(catalogue)):
        yield week, f"another week has the id {id}"
    for semester in catalogue["semesterList"]:
        for index, week in repeated((week.get("index", 0), week) for week in listed(semester.get("weekList"))):
            yield week, f"another week of the semester has the index {index}"


@each(Record, "courseList")
def check_day(day, _):
    tasks = list(tasks_of(day))
    for number, task in repeated(tasks):
        yield task, f"another task of the day has the number {number}"
    if tasks and not {"dailyReport", "weeklyReport"} & tasks[-1][1].keys():
        yield tasks[-1][1], "the last task of a day has to be its report"


@each(Record, "LKDataManager")
def check_films(catalogue, course):
    for day_id, day in days_of(catalogue):
        for number, task in tasks_of(day):
            id = f"{day_id}T{number:02}"
            if "video" in task and not task["video"].get("url") and id not in course.films:
                yield task, NO_FILM.format(id)


@each(Record, "video")
def check_stops(film, _):
    for start, stop in repeated((stop.get("StartTime", 0), stop) for stop in listed(film.get("interactions"))):
        yield stop, f"another stop is at {start} s, and only one is played: give that one the modules of both"


# The numbers of a task. Its last result finishes it.


def steps_of(part, course):
    """How many steps of a practice, or of a stop in a film, give stars, and how many send a result."""
    modules = listed(part.get("lessonModulNameList")) + listed(part.get("lessonModuleNameList"))
    steps = [course.modules.get(name, (0, 0)) for name in modules]
    steps += [course.templates.get(name, (0, 0)) for name in listed(part.get("Template"))]
    return sum(stars for stars, _ in steps), sum(results for _, results in steps)


def compare(record, field, number, what):
    if record.get(field, 0) != number:
        yield record, f"{field} is {record.get(field, 0)}, but {number} of its steps {what}"


@each(Record, "interactions")
def check_stop_numbers(stop, course):
    stars, results = steps_of(stop, course)
    yield from compare(stop, "QuestionNum", stars, "give stars")
    yield from compare(stop, "UploadDataNum", results, "send a result")


@each(Record, "courseTaskList")
def check_task(task, _):
    if not any(task.get("practice", {}).values()) and not {"video", "dailyReport", "weeklyReport"} & task.keys():
        yield task, "it has nothing to play, and the child can't go on to the next task"


@each(Record, "courseTaskList")
def check_task_numbers(task, course):
    stars, results = steps_of(task.get("practice", {}), course)
    for stop in listed(task.get("video", {}).get("interactions")):
        stars, results = stars + stop.get("QuestionNum", 0), results + stop.get("UploadDataNum", 0)
    yield from compare(task, "quesiontNum", stars, "give stars")
    if "uploadDataNumber" in task or results != stars:
        yield from compare(task, "uploadDataNumber", results, "send a result")


@each(Record)
def check_size(record, _):
    for field, number in record.items():
        most = 100 if re.search("(Count|Num|Number)$", field) else 1_000_000
        if isinstance(number, (int, float)) and abs(number) > most:
            yield record, f"{field} is {number}, and {most} is the most that makes sense"


# Characters and how they are read.


@functools.cache
def readings():
    """All readings that Unicode gives each character. Each may also be spoken lightly, without a tone."""
    found = defaultdict(set)
    source = bz2.open("/usr/share/unicode/Unihan_Readings.txt.bz2", "rt").read()
    line = r"^U\+(\w{4})\tk(?:Mandarin|HanyuPinyin|HanyuPinlu|XHC1983|TGHZ2013)\t(.*)"
    for code, value in re.findall(line, source, re.M):
        for syllable in re.findall("[a-z\u0300-\u030c]+", unicodedata.normalize("NFD", value)):
            found[chr(int(code, 16))] |= {syllable, re.sub("[\u0300\u0301\u0304\u030c]", "", syllable)}
    return found


def check_reading(where, text, syllables):
    characters = HAN.findall(text)
    if characters and len(characters) != len(syllables):
        yield where, f"{text} has {len(characters)} characters, but {len(syllables)} syllables"
        return
    for character, syllable in zip(characters, syllables):
        if unicodedata.normalize("NFD", syllable) not in readings()[character]:
            yield where, f"{character} is never read {syllable}"


@each(Text)
def check_spoken_line(line, _):
    if spoken := SPOKEN.fullmatch(line):
        yield from check_reading(line, spoken[1], spoken[2].split())


@each(Record, "LKDataManager")
def check_glossary(catalogue, _):
    for chinese, _, *reading in catalogue.get("glossary", []):
        if reading:
            yield from check_reading(chinese, chinese, reading[0].split())


@each(Record)
def check_pinyin(record, _):
    """A character's pinyin has the tone as a number after its vowel: ha-3o."""
    name, pinyin = record.get("CharacterName", ""), record.get("pinyin")
    if len(name) == 1 and pinyin:
        tones = {"-1": "\u0304", "-2": "\u0301", "-3": "\u030c", "-4": "\u0300"}
        syllable = re.sub(r"-\d", lambda tone: tones.get(tone[0], ""), pinyin.replace("v", "ü"))
        yield from check_reading(name, name, [unicodedata.normalize("NFC", syllable)])


@each(Text, r"CharacterName|characters?|word|correctCharacter|wrongCharacterList|\w*([gG]ame|Character)Option(List)?")
def check_strokes(line, course):
    spoken = SPOKEN.fullmatch(line)
    for character in HAN.findall(spoken[1] if spoken else line):
        if f"SVGCharacterAssets/CharacterSVGData_{character}" not in course.modules:
            yield line, f"there are no strokes of {character}: run tools/make-strokes"


# Questions and answers.

CHOICES = re.compile(r"\w*([oO]ptionList|[cC]hoiceList|(Game|Character)Option)|choices|itemDataList|Options")
RIGHT = {"isCorrect", "correct", "isCorrectOption", "attachKeys"}
DRAGGED = re.compile(r"\w*([cC]hoiceList|[iI]temList|[gG]ameOption(List)?)|visuals(Custom)?|itemDataList")
ASKED = re.compile(r"((selectGame|s1\w*|s3)?[qQ]uestion|wordTeach)(Sound|Text)")  # before the child drags


@each(Record, "(?!StickAndTalk|OpenVoice).*")  # there any choice is right
def check_choices(question, _):
    for field, choices in question.items():
        if CHOICES.fullmatch(field) and choices:
            right = sum(any(map(choice.get, RIGHT)) for choice in listed(choices) if isinstance(choice, Record))
            if not right:
                yield field, "none of these is right"
            elif question.get("correctOptionCount", 0) > right:
                yield field, f"correctOptionCount is {question['correctOptionCount']}, but {right} are right"


@each(Record)
def check_copies(question, _):
    """A child takes what lies there three times, even one who hasn't understood the question."""
    for field, choices in question.items():
        copies = {True: Counter(), False: Counter()}  # of the right things and of the wrong ones
        for choice in listed(choices) if CHOICES.fullmatch(field) else ():
            if picture := isinstance(choice, Record) and (choice.get("icon") or choice.get("svg")):
                copies[any(map(choice.get, RIGHT))][picture.rstrip("0123456789")] += 1
        if copies[False] and max(copies[False].values()) == 1 < max(copies[True].values(), default=0):
            yield field, "only what is right is there more than once: add another of the wrong ones"


@each(Record, "listOfQuestions")
def check_quiz(question, _):
    if len(listed(question.get("Options"))) > 3:
        yield question, "a quiz over a film shows only three of these options"


@each(Record, r"(FindThemOut|SceneSeek|VideoSeek|SeekAndTalk|CharacterPractice_L\d)LessonModule")
def check_things_to_find(question, _):
    things = listed(question.get("optionList")) + listed(question.get("s1Cjzz_optionList"))
    icons = [(thing, str(thing.get("icon", ""))) for thing in things if isinstance(thing, Record)]
    for thing, icon in icons:
        if not icon:
            yield thing, "it has no icon, and a child can't find it"
    for _, thing in repeated((icon, thing) for thing, icon in icons if icon.startswith("layers/")):
        yield thing, "another thing has the same layer, and one covers the other"


@each(Record)
def check_keys(question, _):
    for places, things in ("questionTargetList", "choiceList"), ("areaList", "itemList"), ("s5AreaList", "s5ItemList"):
        if things not in question:
            continue
        keys = "".join(thing.get("attachKeys", "") for thing in listed(question[things]))
        for place in listed(question.get(places)):
            key = place.get("attachKey")
            if key and key not in keys and place.get("isArea", places == "questionTargetList"):
                yield key, f'nothing in {things} has the key "{key}"'


@each(Record)
def check_request(question, _):
    if not any(map(DRAGGED.fullmatch, question)):
        return
    for field, line in question.items():
        if ASKED.fullmatch(field) and re.search("哪|谁|什么", line):
            yield line, "such a question asks for a tap or an answer: say what to drag, and where to"


@each(Record, "SceneRecordLessonModule|SeekAndTalkLessonModule|jumpQuestionList|options")
def check_answer(question, _):
    if not question.get("keyword") and not question.get("isEmpty"):
        yield question, "it has no keyword to listen for"


@each(Text, "keyword")
def check_keyword(words, _):
    if " " in words:
        yield words, "the blank becomes part of a word, which then can't be heard"

"""Reads JSON as our files are written: with comments."""
import json, os, re

TOKEN = re.compile(r'"(?:[^"\\\n]|\\.)*"|//[^\n]*|/\*.*?\*/|[{}\[\],:]|[^\s,:{}\[\]"/]+', re.S)


class Placed:
    """A value that knows where it stands: its `place` is a file and a line."""
class Text(Placed, str): pass
class List(Placed, list): pass
class Record(Placed, dict): pass


def read(file):
    source, name = file.read_text(), os.path.relpath(file)
    tokens = (token for token in TOKEN.finditer(source) if token[0][0] != "/")

    def values(end=None):
        separated = True
        for token in tokens:
            if token[0] == end: return
            if token[0] in "}]" or (token[0] in ",:") == separated: break
            separated = not separated
            if separated: continue
            if token[0] == "{": value = Record(zip(*[values("}")] * 2))
            elif token[0] == "[": value = List(values("]"))
            elif token[0][0] == '"': value = Text(json.loads(token[0]))
            else: value = json.loads(token[0])
            if isinstance(value, Placed): value.place = name, source.count("\n", 0, token.start()) + 1
            yield value
        raise ValueError  # a bracket or a comma is missing, or there is one too many

    try:
        root = next(values())
        if next(tokens, None): raise ValueError  # something follows
        return root
    except (ValueError, TypeError, StopIteration):
        raise ValueError(f"{file} is no JSON") from None

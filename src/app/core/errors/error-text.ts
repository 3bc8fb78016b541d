const DEFAULT_TEXT = 'Something went wrong, please try again';

/**
 * What to tell a person about a failure: the server's own sentence where it sent one, else the fallback. Never
 * empty, never a web page sent in place of a reply, never the wording of a fault in the program.
 */
export function serverErrorText(error: unknown, fallback = DEFAULT_TEXT): string {
  return serverSentence(error) ?? (fallback.trim() || DEFAULT_TEXT);
}

/** Null where the failure holds nothing that is meant for people. */
export function serverSentence(error: unknown): string | null {
  return readableText(error, 5);
}

function readableText(value: unknown, depth: number): string | null {
  if (typeof value === 'string') {
    const text = value.trim();
    return text && !text.startsWith('<') && !text.startsWith('[object ') ? text : null;
  }
  if (typeof value !== 'object' || value === null || depth === 0 || isProgramFault(value)) {
    return null;
  }
  const record = value as Readonly<Record<string, unknown>>;
  // The HTTP client's own message names the address and the status: only the reply's body is meant for people.
  const keys = record['name'] === 'HttpErrorResponse' ? ['error'] : ['message', 'error', 'data', 'errMsg', '0'];
  for (const key of keys) {
    const text = readableText(record[key], depth - 1);
    if (text) {
      return text;
    }
  }
  return null;
}

function isProgramFault(value: object): boolean {
  return [TypeError, ReferenceError, RangeError, SyntaxError, DOMException].some((kind) => value instanceof kind);
}

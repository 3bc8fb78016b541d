/** Reports a failure that the app has dealt with, also as `.catch(logError)`: the result is then undefined. */
export function logError(error: unknown): undefined {
  console.error('error: ', error);
}

/** Ends a run of checks after the worker has seen why; the reason is for the console. */
export class CheckFailure extends Error {
  override readonly name = 'CheckFailure';
}

/** The server sends flags as true or 1 and false or 0, and leaves them out; a missing one is neither. */
export type Flag = boolean | number | null | undefined;

export function isSet(flag: Flag): boolean {
  return flag === true || flag === 1;
}

export function isUnset(flag: Flag): boolean {
  return flag === false || flag === 0;
}

export interface Named {
  firstName?: string | null;
  lastName?: string | null;
  isFullName?: boolean;
}

export function fullName({ firstName, lastName }: Named): string {
  return [firstName, lastName].filter(Boolean).join(' ');
}

/** "ADA B." unless the worker lets businesses see the whole last name. */
export function nameLine({ firstName, lastName, isFullName }: Named): string {
  return fullName({ firstName, lastName: lastName && (isFullName ? lastName : `${lastName[0]}.`) }).toUpperCase();
}

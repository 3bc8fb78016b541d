import { vi } from 'vitest';

/** Has a component find itself in a modal. Gives how it closes that. */
export function inModal<Outcome = unknown>(component: unknown) {
  const dismiss = vi.fn<(outcome?: Outcome) => Promise<boolean>>().mockResolvedValue(true);
  vi.spyOn(component as HTMLElement, 'closest').mockReturnValue({ dismiss } as unknown as Element);
  return dismiss;
}

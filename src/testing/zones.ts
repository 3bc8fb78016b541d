/*
 * Looks up three Canadian time zones once, when first imported.
 */
import { zoneNamed } from '@app/core/time/time';

export const TORONTO = zoneNamed('America/Toronto')!;
export const VANCOUVER = zoneNamed('America/Vancouver')!;
export const HALIFAX = zoneNamed('America/Halifax')!;

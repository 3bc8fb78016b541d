/** Hospitality skills as the help pages name them. */
const DISPLAY_NAMES = new Map<string, string>(
  Object.entries({
    'event bartender': 'Event Bartender',
    'catering bartender': 'Event Bartender',
    bartender: 'Bartender',
    'busser / bar back': 'Bar Backs',
    dishwasher: 'Dishwasher',
    'prep cook': 'Prep cook',
    'line cook': 'Line cook',
    'senior line cook': 'Senior Line cook',
    'sous chef': 'Sous Chef',
    'restaurant server': 'Restaurant Server',
    'event server': 'Event Server',
    'catering server': 'Event Server',
    mixologist: 'Mixologist',
    sommelier: 'Sommelier',
    'lead server / supervisor': 'Lead server/ Supervisor',
    host: 'Host',
    'server assistant': 'Server Assistant',
    'room attendant': 'Room attendant',
    'event porter': 'Event porter',
    cashier: 'Cashier',
  }),
);

/**
 * Looks the skill up exactly as written, without trimming or changing case: 'sous chef' gives
 * 'Sous Chef', while an unknown skill, or a known one in capitals, gives 'Bartender'. Different
 * skills can share a name, as 'catering server' and 'event server' do.
 */
export function getFormattedSkill(skill: string): string {
  return DISPLAY_NAMES.get(skill) ?? 'Bartender';
}

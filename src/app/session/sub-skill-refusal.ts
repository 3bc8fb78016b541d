const PHRASES = ['You do not have the required', 'to work this shift.', '(', ')', 'subskills', 'subskill', '"', '"'];

/** The names in the server's refusal "You do not have the required subskills (a, b) to work this shift." */
export function extractSubSkillsFromErrorMessage(text: string): string {
  return PHRASES.reduce((rest, phrase) => rest.replace(phrase, ''), text).trim();
}

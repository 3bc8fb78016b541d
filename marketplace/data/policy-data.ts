/**
 * Gives the wording of the three workplace policies, each a title with its paragraphs in reading
 * order, looked up by the type of policy.
 */
export type PolicyType = 'alcohol' | 'harassment' | 'violence';

/**
 * The Record type ties the texts to PolicyType: a type added there without an entry here does not
 * compile, and neither does a misspelt key. Code that looks up a policy by a PolicyType therefore
 * needs no check for a missing one.
 */
export const POLICIES: Record<PolicyType, { title: string; text: string[] }> = {
  alcohol: {
    title: 'Alcohol and drug policy',
    text: [
      'Nobody works a shift under the influence of alcohol, cannabis or other drugs, or brings them to the place of work.',
      'Tell the person in charge when a prescribed medicine could affect how safely you work.',
      'Whoever breaks this policy leaves the shift and may lose access to Rostly.',
    ],
  },
  harassment: {
    title: 'Anti-harassment policy',
    text: [
      'Everybody at a place of work is treated with respect, whatever their origin, gender, age, faith or ability.',
      'Unwelcome words, touches, pictures or messages are harassment, whether or not they were meant so.',
      'Report what you see or live through to the Rostly team. Nobody suffers a disadvantage for a report made in good faith.',
    ],
  },
  violence: {
    title: 'Anti-violence policy',
    text: [
      'Threats, physical force and weapons have no place at work.',
      'In danger, leave first, call 911 and then tell the person in charge and the Rostly team.',
      'Every report is looked into, and the people concerned are told what came of it.',
    ],
  },
};

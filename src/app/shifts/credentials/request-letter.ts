/*
 * Builds the dialog text on how to apply for a check, in one wording for Toronto and another for
 * everywhere else. Smaller pieces of markup are nested into larger ones, and the page address and
 * the code come from the settings.
 */
import { settings } from '@app/core/environment';
import { type Markup, markup } from '@app/core/text/markup';

/** How to apply for a check in a city, for a dialog. */
export function getRequestLetterModalMessageByCity(city: string | null | undefined): Markup {
  // Only the exact spelling "Toronto" counts: null, an empty city and "toronto" all get the
  // general wording.
  return markup`<div class="request-letter">${city === 'Toronto' ? inToronto() : elsewhere()}</div>`;
}

/**
 * The address is plain text in a span, not a link.
 */
function inToronto(): Markup {
  const lead = markup`<span>You can apply for a Vulnerable Sector Check by going to </span>`;
  const link = markup`<span class="request-link">${settings.policeRecordCheckPageUrl}</span>`;
  const code = markup`<span class="code"><b>${settings.vscOrganisationCode}</b></span>`;
  return markup`${lead}${link}<br>and using the code<br>${code} to denote that you're a Rostly contractor`;
}

function elsewhere(): Markup {
  const where =
    'To apply for a Vulnerable Sector Check, look online for the entity responsible for managing this process in ' +
    'your area (usually municipal or provincial police) and follow their guidelines on the application process.';
  return markup`${where}<br>You can download a request letter from Rostly here and provide it as part of your application.`;
}

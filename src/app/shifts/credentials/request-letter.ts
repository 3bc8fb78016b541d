import { settings } from '@app/core/environment';

/** How to apply for a check in a city: markup for a dialog. */
export function getRequestLetterModalMessageByCity(city: string | null | undefined): string {
  return city === 'Toronto'
    ? '<div class="request-letter"><span>You can apply for a Vulnerable Sector Check by going to </span>' +
        `<span class="request-link">${settings.policeRecordCheckPageUrl}</span><br>and using the code<br>` +
        `<span class="code">${settings.vscOrganisationCode}</span> to denote that you're a Rostly contractor</div>`
    : '<div class="request-letter">To apply for a Vulnerable Sector Check, look online for the entity responsible for ' +
        'managing this process in your area (usually municipal or provincial police) and follow their guidelines on ' +
        'the application process.<br>You can download a request letter from Rostly here and provide it as part of ' +
        'your application.</div>';
}

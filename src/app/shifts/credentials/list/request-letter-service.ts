/*
 * Asks a worker whether to go on with applying for a record check, then opens a web page or has a
 * letter made, depending on the city. The city is settled once and feeds the dialog, the time zone
 * and the letter, so the three agree. The PDF saver gets the request for the letter as a function,
 * next to the question whose answer says whether a letter is wanted.
 */
import { Service, inject } from '@angular/core';
import { settings } from '@app/core/environment';
import { zoneOfAddress } from '@app/core/places/clocks';
import { ServerPdfService } from '@app/ui/documents/server-pdf-service';
import type { UserRecord } from '@app/records/users/user-record';
import { HelpService } from '@app/ui/documents/help-service';
import { Questions } from '@app/ui/page/questions';
import { AttestationAndDeclarationService } from '../attestation-and-declaration-service';
import { getRequestLetterModalMessageByCity } from '../request-letter';

/** Helps a worker to apply for a record check: at the police's page in Toronto, with a letter elsewhere. */
@Service()
export class RequestLetterService {
  private readonly questions = inject(Questions);
  private readonly paperwork = inject(AttestationAndDeclarationService);
  private readonly pdfs = inject(ServerPdfService);
  private readonly help = inject(HelpService);

  async showVSCRequestPopup({ _id, address, skills = [] }: UserRecord): Promise<void> {
    // Toronto's postal codes begin with M, whatever borough the address names.
    const city = address?.code?.startsWith('M') ? 'Toronto' : (address?.city ?? '');
    // Left-out skills count as none, which gives an empty list of names.
    const names = skills.map(({ name }) => name);
    await this.pdfs.save(
      'VSCRequestLetter',
      () => this.paperwork.generateRequestLetter(_id, zoneOfAddress({ ...address, city }), names, 'vsc-request', city),
      { ask: () => this.wantsLetter(city) },
    );
  }

  private async wantsLetter(city: string): Promise<boolean> {
    const isToronto = city === 'Toronto';
    const answer = await this.questions.ask({
      heading: 'How to apply to Vulnerable Sector Check',
      message: getRequestLetterModalMessageByCity(city),
      yes: isToronto ? 'Apply' : 'Download',
      no: 'Cancel',
    });
    // The page is opened here because the returned answer speaks only of the letter.
    if (answer === 'yes' && isToronto) this.help.openAppBrowserLink(settings.policeRecordCheckPageUrl);
    // False in Toronto even after "Apply", as that worker has gone to the police's page; elsewhere
    // "Download" gives true.
    return answer === 'yes' && !isToronto;
  }
}

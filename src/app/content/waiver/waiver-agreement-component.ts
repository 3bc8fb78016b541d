import { Component, input } from '@angular/core';
import { InitialsFieldComponent } from './initials-field-component';

/** The text of the waiver, with a place for the worker's initials after each part. */
@Component({
  selector: 'app-waiver-agreement',
  imports: [InitialsFieldComponent],
  templateUrl: './waiver-agreement-component.html',
  styleUrl: './waiver-agreement-component.scss',
  host: { class: 'prose' },
})
export class WaiverAgreementComponent {
  /** Empty until the waiver is signed. */
  readonly initials = input('');
}

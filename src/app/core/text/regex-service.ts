import { Service } from '@angular/core';
import { COMPANY_NAME, EMAIL, PASSWORD, PERSON_NAME } from './name-patterns';

/** What forms accept as names, addresses and passwords. Each pattern is for the whole value. */
@Service()
export class RegexService {
  nameRegex(): RegExp {
    return PERSON_NAME;
  }

  companyRegex(): RegExp {
    return COMPANY_NAME;
  }

  /** A text, not a pattern: compile it with the start and end that the form needs. */
  emailRegex(): string {
    return EMAIL;
  }

  passwordRegex(): RegExp {
    return PASSWORD;
  }
}

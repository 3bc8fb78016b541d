/*
 * Tests the skills catalogue and the rules for offered shifts, then the dialogue that follows a
 * refusal for missing sub-skills. The catalogue tests replace only the HTTP service, so the
 * caching under test is real. The dialogue tests replace popups, the loading indicator and the
 * request to the server, and follow the course by the headings shown.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { UserService } from '@app/session/user-service';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { mayApply, skillsFirst } from '../rules/offered-shifts';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import type { SkillCatalogue } from '@app/records/users/skill-records';
import { SkillsService } from '@app/core/skills/skills-service';
import { SubSkillService } from './sub-skill-service';

/**
 * The flags come last, so a test skill can override the defaults as well as add to them.
 */
const skill = (name: string, flags = {}) => ({ name, rateCA: 20, requiredCertificates: [], ...flags });
/**
 * The host has neither flag, which lets the filter below show that it drops such skills.
 */
const catalogue: SkillCatalogue = {
  industries: {
    Hospitality: { a: skill('line cook', { isBOH: true }), b: skill('bartender', { isFOH: true }), c: skill('host') },
    Healthcare: { d: skill('registered nurse') },
  },
  cities: [],
};

describe('the skills catalogue', () => {
  it('is loaded once for everybody, and again after a failure', async () => {
    // Fails once and succeeds from then on, so a failure that was kept would show in the later
    // calls.
    const httpGetRequest = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(catalogue);
    TestBed.configureTestingModule({ providers: [{ provide: HttpPromiseService, useValue: { httpGetRequest } }] });
    const skills = TestBed.inject(SkillsService);

    // Both calls start before the first has settled, so they share one request and its failure.
    const both = await Promise.allSettled([skills.getAllSkills(), skills.getAllSkills()]);
    expect(both.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(httpGetRequest).toHaveBeenCalledTimes(1);

    // Retail isn't in the catalogue and adds nothing. The names come back in alphabetical order,
    // though the catalogue lists the line cook first.
    const view = { industriesToInclude: ['Hospitality', 'Retail'], filters: ['isBOH', 'isFOH'] } as const;
    expect(await skills.getListOfAllSkills({ ...view, outputFormat: 'names' })).toEqual(['bartender', 'line cook']);
    expect(await skills.getListOfAllSkills({ outputFormat: 'rates' })).toMatchObject({ 'registered nurse': 20 });
    // One failed request and one successful one: the second of the two lists came from the
    // catalogue already loaded.
    expect(httpGetRequest).toHaveBeenCalledTimes(2);
  });

  it('puts matching shifts first, the last of them at the top', () => {
    const shifts = ['host', 'driver', 'bartender'].map((name) => ({ skill: name }) as OfferedShift);
    // Host and bartender match. The bartender comes later among the shifts and so lands on top,
    // while the driver, who matches nothing, goes last.
    expect(skillsFirst(shifts, ['host', 'bartender']).map((shift) => shift.skill)).toEqual([
      'bartender',
      'host',
      'driver',
    ]);
  });

  // The shift belongs to business e1. Where training is required, having worked there opens the
  // shift, and so does its being a training shift itself.
  it.each([
    [{ trainingRequired: false }, [], true],
    [{ trainingRequired: true }, [], false],
    [{ trainingRequired: true }, [{ entity: 'e1' }], true],
    [{ trainingRequired: true, isTrainingShift: true }, [], true],
  ])('lets workers without training apply where they may: %o after %o', (fields, placesWorked, expected) => {
    expect(mayApply({ ...fields, entity: { _id: 'e1', name: '' } }, placesWorked)).toBe(expected);
  });
});

describe('a refusal for missing sub-skills', () => {
  const refusal = { error: 'You do not have the required subskills (wine, cocktails) to work this shift.' };

  // The second column is the error of the request, the third the headings in order. The first
  // "Sorry" is the question; a second one reports the failure.
  it.each([
    ['is said to be received', undefined, ['Sorry', 'Request Received.']],
    ['is not when the server did not take it', new Error('Out of order'), ['Sorry', 'Sorry']],
  ])('leads to a request that %s', async (_case, failure, expected) => {
    const shown: string[] = [];
    const createSubSkillsRequest = vi.fn(() => (failure ? Promise.reject(failure) : Promise.resolve()));
    // The real showModal runs on this object and so reaches the openMessage below, which notes the
    // heading and answers every popup with yes.
    const popups = {
      showModal: PopupService.prototype.showModal,
      openMessage: ({ heading = '' }: ModalOptions) => {
        shown.push(heading);
        return Promise.resolve({ data: 'accept' });
      },
    };
    TestBed.configureTestingModule({
      providers: [
        uiTestProviders(),
        { provide: PopupService, useValue: popups },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      ],
    });
    vi.spyOn(TestBed.inject(UserService), 'createSubSkillsRequest').mockImplementation(createSubSkillsRequest);
    const service = TestBed.inject(SubSkillService);

    // Another refusal is handed back and opens no popup, or its heading would turn up in the list
    // compared below.
    expect(service.checkSubSkillError({ error: 'Full' }, { _id: 'u1' })).toEqual({ isHandled: false });
    expect(service.checkSubSkillError(refusal, { _id: 'u1' })).toEqual({ isHandled: true });
    // The method returns before the dialogue is over, so the headings have to be waited for.
    await until(() => expect(shown).toEqual(expected));
    expect(createSubSkillsRequest).toHaveBeenCalledWith('u1', 'wine, cocktails');
  });
});

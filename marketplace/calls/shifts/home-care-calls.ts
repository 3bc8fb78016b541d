/*
 * Maintains a business's catalogue of patients and tasks, and records on a shift which tasks are
 * done and what was noted about each patient. Catalogue calls take a copy with both lists filled
 * in, build a changed list from it and store the whole through keep(), so a refusal on the way
 * leaves the stored catalogue untouched. Visit calls work on the shift itself, and a worker
 * reaches it only through visitOf, which demands being hired on it.
 */
import type { CompanyTask, HomecareClient, Patient } from '../../../src/app/records/users/user-record.ts';
import type { CareNote } from '../../../src/app/records/shifts/home-care.ts';
import { fullAddress } from '../../rules/addresses.ts';
import type { BusinessCall, Calls } from '../calls.ts';
import type { Market } from '../../store/market.ts';
import { tasksOf } from '../../rules/posted-jobs.ts';
import { need, notFound, notYours } from '../../basics/refusal.ts';
import type { StoredShift } from '../../store/shift-records.ts';
import { isHiredOn } from '../../rules/shift-rules.ts';
import type { StoredEntity, StoredUser } from '../../store/user-records.ts';

export function homeCareCalls(calls: Calls): void {
  patientCalls(calls);
  taskCalls(calls);
  visitCalls(calls);
}

/** The caller's own catalogue of patients and tasks. */
function catalogue({ entity }: BusinessCall): HomecareClient & Required<Pick<HomecareClient, 'patients' | 'tasks'>> {
  // The false is only a default: a stored isTrue overrides it through the spread.
  const client = { isTrue: false, ...entity.homecareClient };
  // For a business without lists these are new arrays that the entity does not hold, so changes
  // must go back through keep() to last.
  return { ...client, patients: client.patients ?? [], tasks: client.tasks ?? [] };
}

/**
 * An unknown id is refused instead of returning the list unchanged, which would look like success.
 * Order and all other entries stay as they are.
 */
const replaced = <T extends { _id: string }>(list: T[], id: string, change: (old: T) => T): T[] => {
  if (!list.some(({ _id }) => _id === id)) notFound();
  return list.map((old) => (old._id === id ? change(old) : old));
};

/**
 * A missing id matches no entry and is refused, so a call without taskId deletes nothing.
 */
const without = <T extends { _id: string }>(list: T[], id: string | undefined): T[] => {
  if (!list.some(({ _id }) => _id === id)) notFound();
  return list.filter(({ _id }) => _id !== id);
};

/**
 * Replaces the whole catalogue, so callers spread the current one first or lose the other list.
 * The returned text serves as the reply.
 */
const keep = (entity: StoredEntity, client: HomecareClient) => {
  entity.homecareClient = client;
  return 'success';
};

function patientCalls(calls: Calls): void {
  calls.business('main', 'POST /api/entitys/:myEntity/patient', (call) => {
    const client = catalogue(call);
    const { id, address } = call.sent.record<Patient>();
    // Two ids live side by side: _id is made by the market and is what later calls look up, while
    // id is the one the business sends.
    const patient = { _id: call.market.newId(), id: need(id, 'id'), address: fullAddress(need(address, 'address')) };
    return { msg: keep(call.entity, { ...client, patients: [...client.patients, patient] }), patient };
  });

  calls.business('main', 'PUT /api/entitys/:myEntity/patient/:patientId', (call) => {
    const client = catalogue(call);
    const sent = need(call.sent.record<{ patient: Partial<Patient> }>().patient, 'patient');
    // A patient can be changed in part: an id that was not sent stays, and the old address goes to
    // fullAddress along with the new one.
    const patients = replaced(client.patients, call.path['patientId'], (old) => ({
      ...old,
      id: sent.id ?? old.id,
      address: fullAddress(sent.address, old.address),
    }));
    return keep(call.entity, { ...client, patients });
  });

  calls.business('main', 'DELETE /api/entitys/:myEntity/patient/:patientId', (call) => {
    const client = catalogue(call);
    return keep(call.entity, { ...client, patients: without(client.patients, call.path['patientId']) });
  });
}

function taskCalls(calls: Calls): void {
  // Adding and editing share this reader, so an edit too must send both title and description.
  const sentTask = (call: BusinessCall) => {
    const task = need(call.sent.record<{ task: Partial<CompanyTask> }>().task, 'task');
    return { title: need(task.title, 'title'), description: need(task.description, 'description') };
  };

  calls.business('main', 'POST /api/entitys/:myEntity/tasks', (call) => {
    const client = catalogue(call);
    return keep(call.entity, { ...client, tasks: [...client.tasks, { _id: call.market.newId(), ...sentTask(call) }] });
  });

  calls.business('main', 'PUT /api/entitys/:myEntity/tasks/:taskId', (call) => {
    const client = catalogue(call);
    const task = sentTask(call);
    // The sent task holds just title and description, so _id and other stored fields survive the
    // spread.
    const tasks = replaced(client.tasks, call.path['taskId'], (old) => ({ ...old, ...task }));
    return keep(call.entity, { ...client, tasks });
  });

  calls.business('main', 'DELETE /api/entitys/:myEntity/tasks', (call) => {
    const client = catalogue(call);
    return keep(call.entity, { ...client, tasks: without(client.tasks, call.query.text('taskId')) });
  });
}

/**
 * Gives the shift only to a worker hired on it; anyone else is refused before anything of it is
 * read or written.
 */
function visitOf(market: Market, worker: StoredUser, shiftId: string): StoredShift {
  const shift = market.shifts.get(shiftId);
  return isHiredOn(shift, worker._id) ? shift : notYours();
}

function visitCalls(calls: Calls): void {
  calls.worker('main', 'PUT /api/v2/jobs/:jobId/tasks/complete', ({ market, me, path, sent }) => {
    const { homecareShift: care } = visitOf(market, me, path['jobId']);
    const { patientId, taskId } = sent.record<{ patientId: string; taskId: string }>();
    // An unknown patient is not refused here: the search goes on with an empty patient list and
    // whatever else the care record holds.
    const patient = care.patients?.find(({ id }) => id === patientId);
    // Several patients may have the same task on their lists.
    const task =
      tasksOf({ ...care, patients: patient ? [patient] : [] }).find(({ id }) => id !== undefined && id === taskId) ??
      notFound();
    // Written on the object that tasksOf returned, so the mark lasts only as long as tasksOf hands
    // out the stored tasks and not copies.
    task.isCompleted = true;
  });

  calls.worker('main', 'PUT /api/v2/jobs/:jobId/care-notes', ({ market, me, path, sent }) => {
    const shift = visitOf(market, me, path['jobId']);
    const { careNotes, patientId } = sent.record<{ careNotes: string; patientId: string }>();
    const patient = shift.homecareShift.patients?.find(({ id }) => id === patientId) ?? notFound();
    // Each patient has one note per shift: a second one replaces the first. The key is the stored
    // patient's id, so notes cannot be left for someone who is not on the shift.
    shift.careNotes[patient.id] = need(careNotes, 'careNotes');
  });

  calls.user('main', 'GET /api/v2/jobs/:jobId/care-notes', ({ market, me, path, query }) => {
    const shift = me.type === 'staffer' ? visitOf(market, me, path['jobId']) : market.shifts.get(path['jobId']);
    // An employer reads notes only on shifts of the own entity; a worker has already been checked
    // by visitOf.
    if (me.type === 'employer' && shift.entity !== me.entityId) notYours();
    const wanted = query.text('patientId');
    // Without a patientId in the query the notes of all patients are returned.
    const careNotes = Object.entries(shift.careNotes)
      .map(([patientId, careNote]): CareNote => ({ patientId, careNote }))
      .filter(({ patientId }) => !wanted || patientId === wanted);
    return { careNotes };
  });
}

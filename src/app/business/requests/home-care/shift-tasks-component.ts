/*
 * Keeps the list of tasks chosen for a shift and works as a form control. The list is in tasks;
 * offered is derived from it and availableTasks, so a chosen task leaves the drop-down and a
 * removed one returns if it is still available. User choices and removals pass through change(),
 * which updates tasks, then the form control, then listeners of onTasksSelectionChange. Lists
 * arriving through writeValue or selectedTaskList replace tasks without being reported.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import type { CompanyTask } from '@app/records/users/user-record';
import type { ShiftTask } from '@app/records/shifts/home-care';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { CatalogueForms } from '../catalogues/catalogue-forms';
import { valueAccessor } from '@app/ui/forms/form-value-control';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';

type Task = CompanyTask | ShiftTask;

/**
 * The title wins, then the name on tasks that have one, else an empty text. The "in" check is
 * needed because not both types of the union declare a name.
 */
const titleOf = (task: Task): string => task.title || ('name' in task && task.name) || '';

/**
 * Sorts a copy, without regard to case: "bath", "Assist" and a task without a title come out as
 * the untitled one, "Assist", "bath".
 */
function sortTaskList(tasks: readonly CompanyTask[]): CompanyTask[] {
  const sortKey = ({ title }: CompanyTask): string => (title ?? '').toLowerCase();
  return tasks.toSorted((one, other) => sortKey(one).localeCompare(sortKey(other)));
}

/** Chooses the tasks of a shift, or of one patient of it, from the business's own. */
@Component({
  selector: 'app-shift-tasks',
  imports: [DropDownComponent, FormAddNewComponent],
  providers: [valueAccessor(() => ShiftTasksComponent)],
  template: `
    <div class="head">
      <span class="field-label">{{ label() }}</span>
      <app-form-add-new icon="fa fa-plus" labelText="Add New" (onClickHandler)="showAddTaskModal()" />
    </div>
    <app-drop-down [name]="label()" [isEmpty]="true" (chosen)="handleTaskSelection($event)">
      <!-- Made anew after each choice, so that the list shows its first entry again. -->
      @for (count of [tasks().length]; track count) {
        <option value="" selected>Select a Task</option>
      }
      @for (task of offered(); track task._id) {
        <option [value]="task._id">{{ titleOf(task) }}</option>
      }
    </app-drop-down>
    @if (tasks().length) {
      <table>
        <thead>
          <tr>
            <th scope="col">Task Name</th>
            <th scope="col">Task Description</th>
          </tr>
        </thead>
        <tbody>
          @for (task of tasks(); track $index) {
            <tr>
              <td>
                <span class="chip dark">
                  {{ titleOf(task) }}
                  <button type="button" [attr.aria-label]="'Remove ' + titleOf(task)" (click)="handleTaskRemoval(task)">
                    <i class="fa fa-times" aria-hidden="true"></i>
                  </button>
                </span>
              </td>
              <td>{{ task.description }}</td>
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styleUrl: './home-care-fields.scss',
  styles: `
    option,
    .chip {
      text-transform: capitalize;
    }
    table {
      width: 100%;
      margin-top: 8px;
      border-collapse: collapse;
      font-size: 14px;
      line-height: 20px;
      text-align: start;
    }
    /* Side by side where both columns have room, also with large type. */
    tr {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(14ch, 100%), 1fr));
      align-items: center;
    }
    th {
      color: var(--r-text-2);
      font-size: 12px;
      text-align: start;
    }
    th,
    td {
      padding: 6px 12px 6px 0;
    }
    .chip {
      /* Its column is as wide as the longest word. */
      overflow-wrap: break-word;
      padding-block: 0;
      padding-inline-end: 0;
    }
    .chip button {
      position: relative;
      width: 30px;
      height: 30px;
      background: none;
      color: inherit;

      &::after {
        content: '';
        position: absolute;
        inset: -7px;
      }
    }
  `,
})
export class ShiftTasksComponent implements ControlValueAccessor {
  readonly availableTasks = input<readonly CompanyTask[]>([]);
  /** Takes the place of what is chosen, unless it is empty. */
  readonly selectedTaskList = input<readonly Task[]>();
  /** Whom the tasks are for. */
  readonly title = input<string>();
  readonly onTasksSelectionChange = output<Task[]>();

  private readonly forms = inject(CatalogueForms);

  protected readonly tasks = linkedSignal<readonly Task[] | undefined, readonly Task[]>({
    source: this.selectedTaskList,
    // An empty or missing list keeps the present choice: with [A, B] chosen, an incoming [] leaves
    // [A, B], while [C] replaces it with [C]. The parent therefore cannot clear the tasks through
    // this input; writeValue with null or an empty list does that. The previous value includes
    // what the user chose since the last computation.
    computation: (given, previous) => (given?.length ? given : (previous?.value ?? [])),
  });
  /**
   * Compared by _id and not by object, since a chosen task may be a ShiftTask or a different copy
   * of the business's task.
   */
  protected readonly offered = computed(() =>
    sortTaskList(this.availableTasks().filter(({ _id }) => !this.tasks().some((task) => task._id === _id))),
  );
  protected readonly label = computed(() => (this.title() ? `Tasks FOR ${this.title()}` : 'Tasks'));
  /**
   * Templates reach only members of the class, so the module's function is made one.
   */
  protected readonly titleOf = titleOf;
  /**
   * Does nothing until a form registers its callback, so the component also works without a form.
   */
  private report: (tasks: Task[]) => void = () => undefined;

  writeValue(tasks: readonly Task[] | null): void {
    // Null empties the list here, unlike in ShiftPatientV2Component, where it is skipped.
    this.tasks.set(tasks ?? []);
  }
  registerOnChange(report: (tasks: Task[]) => void): void {
    this.report = report;
  }
  registerOnTouched(): void {}

  protected handleTaskSelection(id: string): void {
    // Searching offered and not availableTasks keeps a task from being added twice. The
    // placeholder's empty value finds no task and changes nothing.
    const task = this.offered().find(({ _id }) => _id === id);
    // Added at the end, so the table shows tasks in the order of choice while the drop-down is
    // sorted by title.
    if (task) this.change([...this.tasks(), task]);
  }

  protected handleTaskRemoval(removed: Task): void {
    // Compares objects, so the argument must come from tasks() itself, as it does in the template;
    // an equal copy would remove nothing.
    this.change(this.tasks().filter((task) => task !== removed));
  }

  protected showAddTaskModal(): void {
    // The form's result is not used, so a new task is not chosen by itself; it can be picked once
    // availableTasks contains it.
    void this.forms.showTaskForm();
  }

  private change(tasks: Task[]): void {
    this.tasks.set(tasks);
    this.report(tasks);
    this.onTasksSelectionChange.emit(tasks);
  }
}

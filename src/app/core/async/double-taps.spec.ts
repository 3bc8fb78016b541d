/*
 * Drives real click events through the document to see which of them reach a control. The
 * controls' listeners write what they heard into a shared list, which is renewed before each test
 * together with `RunOnce`. Injecting `RunOnce` also creates `DoubleTaps`, whose capturing listener
 * on the document must be in place before the first tap.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { RunOnce } from './run-once';

let heard: string[];
let once: RunOnce;

beforeEach(() => {
  heard = [];
  once = TestBed.inject(RunOnce);
});
afterEach(() => document.body.replaceChildren());

function show(markup: string, act?: () => void): HTMLElement {
  document.body.innerHTML = markup;
  const control = document.body.firstElementChild as HTMLElement;
  // Runs the action first, so the list holds the text as the action left it: a tap on "Pause" is
  // heard as "Resume".
  control.addEventListener('click', () => {
    act?.();
    heard.push(control.textContent);
  });
  return control;
}

const tap = (control: HTMLElement, values: PointerEventInit = { detail: 1 }) =>
  control.dispatchEvent(new PointerEvent('click', { bubbles: true, ...values }));

/**
 * Both halves report a count of 1 here, so time and distance decide: 10 pixels apart is within the
 * limit of 24, 60 is not.
 */
const touch = { detail: 1, pointerType: 'touch', clientX: 100, clientY: 100 };
const save = () => void once.run('save', () => Promise.resolve());

describe.each<[string, PointerEventInit, PointerEventInit]>([
  ['counted', { detail: 1 }, { detail: 2 }],
  ['touched where taps are not counted', touch, { ...touch, clientX: 110 }],
])('the second half of a double tap, %s,', (_name, one, two) => {
  it('spares what has come under the finger', () => {
    tap(show('<button>Details</button>'), one);
    tap(show('<button>Confirm</button>'), two);
    expect(heard).toEqual(['Details']);
  });

  it('leaves a modal open that has come under the finger', () => {
    const modal = show('<div></div>');
    // The backdrop sits in a shadow tree, so the listener on the document can find it only through
    // the event's composed path.
    const backdrop = modal.attachShadow({ mode: 'open' }).appendChild(document.createElement('ion-backdrop'));
    tap(show('<button>Details</button>'), one);
    document.body.append(modal);
    tap(backdrop, { ...two, composed: true });
    expect(heard).toEqual(['Details']);
  });

  it('spares a control that has turned into its opposite', () => {
    const pause = show('<button>Pause</button>', () => (pause.textContent = 'Resume'));
    tap(pause, one);
    tap(pause, two);
    expect(heard).toEqual(['Resume']);
  });

  it('does nothing once more that is done already', async () => {
    const button = show('<button>Save</button>', save);
    tap(button, one);
    // The run is over and its key free again, so only the noted start of an action can stop the
    // second tap.
    await expect.poll(() => once.isAnyRunning, { interval: 1 }).toBe(false);
    tap(button, two);
    expect(heard).toEqual(['Save']);
  });
});

it.each<[string, string, PointerEventInit, PointerEventInit]>([
  ['a control that stays the same', '<button>Next month</button>', { detail: 1 }, { detail: 2 }],
  ['a field', '<input>', { detail: 1 }, { detail: 2 }],
  ['a touch elsewhere', '<button>Seven</button>', touch, { ...touch, clientX: 160 }],
  ['a key', '<button>Next</button>', { detail: 1 }, { detail: 0 }],
])('leaves both taps to %s', (_name, markup, one, two) => {
  const control = show(markup);
  tap(control, one);
  tap(control, two);
  expect(heard).toHaveLength(2);
});

it('takes a tap for a new one once a moment has passed', async () => {
  const button = show('<button>Save</button>', save);
  tap(button, touch);
  // Longer than the limit of 350 milliseconds; place and count are unchanged, so time alone makes
  // the tap new.
  await new Promise((resolve) => setTimeout(resolve, 400));
  tap(button, touch);
  expect(heard).toHaveLength(2);
});

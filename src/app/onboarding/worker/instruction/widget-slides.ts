/**
 * Supplies the slides of the introduction: the constant holds the wording, and the function adds
 * what follows from a slide's position. Number, picture and button text are thus not kept by hand
 * and stay right when slides are reordered. Each call builds a new list of new objects, and the
 * widget relies on this, as it goes back to the first slide on receiving a new list.
 */
export interface WidgetSlide {
  /**
   * The slide's position, counted from 0. The widget tracks its dots by it, so it must be unique
   * within a list.
   */
  id: number;
  /**
   * Placed inside url(...) of a background image by the widget, without quotation marks, so the
   * path must not contain spaces or brackets.
   */
  imgUrl: string;
  /** With the subheading it makes one sentence. */
  heading: string;
  /**
   * Set in bold after the heading, with a space between them that comes from the template. A space
   * at the end of a heading therefore makes no visible difference.
   */
  subheading: string;
  /**
   * Shown as one paragraph. The pieces joined with "+" in the list below need their own spaces at
   * the joins.
   */
  text: string;
  /**
   * The widget shows "Back to quiz" in its place on the last slide when there is a return target.
   */
  btnText: string;
}

/**
 * The order is the order of reading, and it also chooses the pictures. Inserting a slide shifts
 * the numbers of those after it, so their image files have to be renamed to match, and a sixth
 * slide needs a widget5.jpg.
 */
const SLIDES = [
  {
    heading: 'You’re on a path to work when and where you want as an ',
    subheading: 'independent contractor.',
    text:
      'Congratulations, the first step is done! You are about to join Rostly, a marketplace that connects skilled ' +
      'workers with the restaurants, hotels, event spaces and care providers who need them. Here you decide when you ' +
      'work, where you work and how much. Take a minute to read how it all works, then complete your profile so that ' +
      'we can approve it and show you to the businesses in your area.',
  },
  {
    heading: 'You’re an independent contractor using the',
    subheading: 'Rostly platform',
    text:
      'You are not an employee of Rostly or of the businesses you work for. You accept or decline shifts as you ' +
      'wish, there is no minimum, and you are free to use other marketplaces too. Before you apply, read the ' +
      'business’s disclaimer and the shift notes: they say what to wear, what to bring and where to go. When a ' +
      'business selects you, we send you a notification. Confirm the shift in the app so that they know they can count on you.',
  },
  {
    heading: 'Be punctual and responsible',
    subheading: 'and get more shifts.',
    text:
      'Businesses come back to the people who show up on time and ready to work. If you are running late or anything ' +
      'else gets in the way, send a text message to the Rostly customer success team at once. If you must cancel a ' +
      'shift, give as much notice as you can; at short notice we will ask for a document that shows why, such as a ' +
      'doctor’s note. A late cancellation without one carries a fee.',
  },
  {
    heading: 'Clock-in, clock-out, and ',
    subheading: 'get paid.',
    text:
      'Clock in with the Rostly app when you arrive, and clock out before you leave: these are the hours you are ' +
      'paid for. Once your hours are verified, we make the invoice for you and send the money by the payment method ' +
      'you have chosen. You can follow every payment under your earnings. As an independent contractor you look after ' +
      'your own taxes, so keep your invoices for your tax return.',
  },
  {
    heading: 'Earn bonuses and ',
    subheading: 'other rewards',
    text:
      'Good people know good people. Invite a friend to Rostly from the app, and you earn a referral bonus once they ' +
      'have worked their first shifts. The same goes for a business that you bring to us as a new client. And every ' +
      'week we thank one exceptional worker with a bonus: be on time, do great work, collect good ratings from the ' +
      'businesses you help, and it could be you.',
  },
];

/** The introduction to working through the marketplace. */
export function assignWidgetSlideText(): WidgetSlide[] {
  // The first slide gets id 0, widget0.jpg and "Next", because 0 < 4. The fifth gets id 4 and
  // widget4.jpg, and since 4 < 4 is false its button reads "Create my account". Spreading copies
  // the texts into new objects, so the constant is left untouched. The widget finds the current
  // dot by comparing these objects, which works because dots and slide come from the same list.
  return SLIDES.map((slide, id) => ({
    ...slide,
    id,
    imgUrl: `assets/images/widget${id}.jpg`,
    btnText: id < SLIDES.length - 1 ? 'Next' : 'Create my account',
  }));
}

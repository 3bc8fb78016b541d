/** A card that its owner entered in the hosted checkout. */
export interface CheckoutSource {
  readonly id: string;
  readonly _id?: string;
}

export interface CheckoutOpening {
  /** Title of the form. */
  readonly name: string;
  readonly email: string;
}

/** A card form of the vendor's: the card's number never reaches the app. */
export interface CardCheckout {
  open(opening: CheckoutOpening): void | Promise<void>;
  close(): void | Promise<void>;
}

export interface CheckoutProvider {
  /** Called when a card was entered; closing the form without one calls nothing. */
  configure(key: string, onCard: (source: CheckoutSource) => void): Promise<CardCheckout>;
}

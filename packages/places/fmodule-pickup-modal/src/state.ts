export type State = {
  /**
   * Whether the customer went on to the stores. Closing the dialog in any other way, including "back", is a
   * cancellation.
   */
  readonly hasContinued: boolean;
};

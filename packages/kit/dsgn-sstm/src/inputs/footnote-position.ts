/** The position of the small text below an older input. */
export enum MaterialInputFootnotePosition {
  LEFT = 'left',
  RIGHT = 'right',
}

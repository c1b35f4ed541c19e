/** Where the small line under an older field stands. */
export enum MaterialInputFootnotePosition {
  LEFT = 'left',
  RIGHT = 'right',
}

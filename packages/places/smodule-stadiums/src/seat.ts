/** Sector, row, seat, and the rest of the comment. */
const SEAT_PATTERN = /^Сектор (.+?), ряд (.+?), место (.+?)(?:\. (.*))?$/s;

type Seat = {readonly stadiumSector?: unknown; readonly stadiumRow?: unknown; readonly stadiumSeat?: unknown};

/** Writes the seat at the start of the comment for the courier, because the server has no fields for it. */
export const formatSeat = ({stadiumSector, stadiumRow, stadiumSeat}: Seat, comments: string): string =>
  [`Сектор ${stadiumSector}, ряд ${stadiumRow}, место ${stadiumSeat}`, comments].filter(Boolean).join('. ');

/** Separates the seat, if there is one, from the rest of the comment. */
export const parseSeat = (text: string) => {
  const [, stadiumSector, stadiumRow, stadiumSeat, comments = ''] = SEAT_PATTERN.exec(text) ?? [];
  return stadiumSector ? {stadiumSector, stadiumRow, stadiumSeat, comments} : {comments: text};
};

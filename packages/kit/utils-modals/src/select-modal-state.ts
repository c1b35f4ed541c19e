/**
 * Joins street and building with a comma, using empty text for missing parts.
 */
interface WithAddress {
  readonly address?: {readonly street?: string | null; readonly building?: string | null} | null;
}

export const selectModalState = ({address}: WithAddress) => ({
  address: `${address?.street ?? ''}, ${address?.building ?? ''}`,
});

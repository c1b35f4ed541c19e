interface Addressed {
  readonly address?: {readonly street?: string | null; readonly building?: string | null} | null;
}

export const selectModalState = ({address}: Addressed) => ({
  address: `${address?.street ?? ''}, ${address?.building ?? ''}`,
});

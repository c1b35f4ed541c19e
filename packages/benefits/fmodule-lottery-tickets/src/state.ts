import type {Ticket} from './server';

export type State =
  {readonly type: 'INITIAL' | 'ERROR'} | {readonly type: 'READY'; readonly tickets: readonly Ticket[]};

export const makeInitialState = (): State => ({type: 'INITIAL'});
export const makeReadyState = (tickets: readonly Ticket[]): State => ({type: 'READY', tickets});
export const makeErrorState = (): State => ({type: 'ERROR'});

const NONE: readonly Ticket[] = [];

export const ticketsListSelector = (state: State) => ({
  tickets: state.type === 'READY' ? state.tickets : NONE,
  isLoading: state.type === 'INITIAL',
  isError: state.type === 'ERROR',
});
export type TicketsList = ReturnType<typeof ticketsListSelector>;

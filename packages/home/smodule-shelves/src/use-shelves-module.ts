import {shelvesState} from './api';
import {shelves} from './ids';

const handle = {id: shelves.id, dispatch: shelves.dispatch, state: shelvesState};

/** The shelves as views know them: their state as a signal, and where to send messages. */
export const useShelvesModule = () => handle;

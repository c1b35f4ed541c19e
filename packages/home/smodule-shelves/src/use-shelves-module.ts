import {shelvesState} from './api';
import {shelves} from './ids';

const handle = {id: shelves.id, dispatch: shelves.dispatch, state: shelvesState};

/** The shelves for views: their state as a signal, and a function that sends messages to them. */
export const useShelvesModule = () => handle;

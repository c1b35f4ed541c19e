import {getAppState, watchAppState} from './app-state';

let wasAppInBackground = getAppState() === 'background';

const stop = watchAppState(({next}) => {
  if (next !== 'background') return;
  wasAppInBackground = true;
  stop();
});

export const backgroundState = {
  get wasAppInBackground() {
    return wasAppInBackground;
  },
};

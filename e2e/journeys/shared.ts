import {journey} from '../journey';
import {sharedJourneys} from '../shared-journeys';
import {customerOf} from '../sign-in';

for (const {name, walk} of sharedJourneys)
  journey(name, async traveller => {
    // A page that is closed at once after the sign-out may not have forgotten the session yet.
    traveller.allowErrors(/401/);
    await traveller.open();
    await walk(customerOf(traveller));
  });

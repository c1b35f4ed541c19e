import {journey} from '../journey';
import {sharedJourneys} from '../shared-journeys';
import {customerOf} from '../sign-in';

for (const {name, walk} of sharedJourneys)
  journey(name, async traveller => {
    // If the page is closed right after the sign-out, the session may still be saved, and the server refuses
    // it.
    traveller.allowErrors(/401/);
    await traveller.open();
    await walk(customerOf(traveller));
  });

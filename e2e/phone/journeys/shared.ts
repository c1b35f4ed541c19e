import {sharedJourneys} from '../../shared-journeys';
import {journey} from '../journey';

for (const {name, run} of sharedJourneys)
  journey(name, async customer => {
    await customer.start();
    await run(customer);
  });

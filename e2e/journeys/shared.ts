import {journey} from '../journey';
import {sharedJourneys} from '../shared-journeys';
import {toSharedCustomer} from '../sign-in';

for (const {name, run, hasReducedMotion} of sharedJourneys)
  journey(
    name,
    async customer => {
      // If the page is closed right after the sign-out, the session may still be saved, and the server refuses
      // it.
      customer.allowErrors(/401/);
      await customer.open();
      await run(toSharedCustomer(customer));
    },
    {hasReducedMotion},
  );

import type {OlvaPrimeSubscriptionHttpSchema} from '../../packages/benefits/smodule-olva-prime-info/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {townStamp} from '../time';
import {createSubscriptions} from '../world/subscriptions';

const subscriptionAnswer = answerFor<typeof OlvaPrimeSubscriptionHttpSchema>();

/** "14 января" */
const dayOf = (time: number) =>
  new Date(time).toLocaleDateString('ru', {day: 'numeric', month: 'long', timeZone: 'Europe/Moscow'});

/** The group's paid subscription. */
export const routes: Routes = (app, context) => {
  const subscriptions = context.store(createSubscriptions);

  app.get('/external_partners/services/olva_prime/subscription', async request => {
    const account = context.customer(request);
    const subscription = subscriptions.current.of(account);
    const controlLink = `${request.protocol}://${request.host}/site/subscription`;
    const isAwaited = subscriptions.current.isAwaited(account);
    if (!subscription) return subscriptionAnswer({data: {controlLink, isAwaited}});
    const {kind, startAt, expiresAt} = subscription;
    return subscriptionAnswer({
      data: {
        controlLink,
        isAwaited,
        subscription: {
          kind,
          startAt: townStamp(startAt),
          expiresAt: townStamp(expiresAt),
          expirationSubtitle: `До\u00a0${dayOf(expiresAt).replace(' ', '\u00a0')}`,
        },
      },
    });
  });
};

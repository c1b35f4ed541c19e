import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {ListItem, Snippet, State} from './state';

const getKinds = ({notification}: Snippet) => ({
  isAlcohol: notification === 'alco',
  isPrescription: notification === 'pharm',
});

const track = (eventName: string, eventData: Readonly<Record<string, unknown>> | undefined): Effects =>
  eventData ? publicAnalyticsApi.trackEvent({eventName, eventData}) : none();

export const analyticEffects = {
  productRendered: ({analyticParams}: Pick<ListItem, 'analyticParams'>): Effects =>
    track('Product Rendered', {...analyticParams, source: 'checkout_product_list'}),
  snippetRendered: ({snippets}: Pick<State, 'snippets'>, index: number): Effects => {
    const snippet = snippets[index];
    return track(
      'Checkout Product List Block Rendered',
      snippet && {...getKinds(snippet), ...snippet.analyticParams},
    );
  },
  snippetPress: ({snippets}: Pick<State, 'snippets'>, index: number): Effects => {
    const snippet = snippets[index];
    if (!snippet) return none();
    const {prereplacementHasOosRiskyItems, prereplacementRiskyItemsCnt} = snippet.analyticParams;
    return track('Checkout Product List Block Clicked', {
      ...getKinds(snippet),
      prereplacementHasOosRiskyItems,
      prereplacementRiskyItemsCnt,
    });
  },
};

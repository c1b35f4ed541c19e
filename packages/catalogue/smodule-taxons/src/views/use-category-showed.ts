import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {useEffect, useRef} from 'react';
import type {AcceptedCategory, ListedTaxon} from '../taxon';
import {getAcceptedCategories} from '../taxon';

type Showed = {
  readonly categoryAccepted: readonly AcceptedCategory[];
  readonly source: ECategoryViewedSource;
};

/** For a page that shows main categories among other things: says once that they are there. */
export const useCategoryShowedEvent = (
  mainTaxons: readonly ListedTaxon[],
  isReady: boolean,
  send: (data: Showed) => void,
): void => {
  const wasSent = useRef(false);
  useEffect(() => {
    if (!isReady || wasSent.current) return;
    wasSent.current = true;
    send({
      categoryAccepted: getAcceptedCategories(mainTaxons),
      source: ECategoryViewedSource.CatalogueMain,
    });
  }, [mainTaxons, isReady, send]);
};

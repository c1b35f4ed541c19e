import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {useEffect, useRef} from 'react';
import type {AcceptedCategory, ListedTaxon} from '../taxon';
import {getAcceptedCategories} from '../taxon';

type CategoryShowedData = {
  readonly categoryAccepted: readonly AcceptedCategory[];
  readonly source: ECategoryViewedSource;
};

/** Reports once that the main categories are visible, for a screen that also shows other content. */
export const useCategoryShowedEvent = (
  mainTaxons: readonly ListedTaxon[],
  isReady: boolean,
  send: (data: CategoryShowedData) => void,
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

import {connect} from '@lmco/core-runtime/views';
import * as z from '@lmco/core-schema';
import {CategoryCarousel} from '@lmco/dsgn-sstm/views';
import {getLabelCarouselItems, type StoreLabel} from '@lmco/fmodule-store-filtered-screen';
import {
  FULLY_VISIBLE,
  useDebounced,
  useListInset,
  useSeenChips,
} from '@lmco/fmodule-store-filtered-screen/views';
import {useStoredDraft} from '@lmco/utils-views/views';
import {useMemo} from 'react';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './update';

type CarouselState = {
  readonly isFiltersLoading: boolean;
  readonly selectedJobs: readonly string[];
  readonly storeLabels: readonly StoreLabel[];
};
type Props = {
  readonly state: CarouselState;
  readonly dispatch: (message: Msg) => void;
  readonly storeType: string;
  readonly testID?: string;
};

const CodesSchema = z.array(z.string());

const NO_JOBS: readonly never[] = [];

const JobCarouselSFS = ({state, dispatch, storeType, testID}: Props) => {
  const {isFiltersLoading, selectedJobs, storeLabels} = state;
  useStoredDraft({
    key: `store-list/${storeType}/categories`,
    shape: CodesSchema,
    value: selectedJobs,
    restore: codes => {
      for (const code of codes) if (code !== storeType) dispatch(msgs.changeCategory({code, checked: true}));
    },
  });
  const inset = useListInset();
  const reportVisibleChips = useSeenChips(dispatch, msgs.makeRecordStoreLabelsAsRendered);
  const change = useDebounced(dispatch, msgs.changeCategory);
  const items = useMemo(
    () => getLabelCarouselItems({storeLabels, categories: selectedJobs, isFiltersLoading}),
    [storeLabels, selectedJobs, isFiltersLoading],
  );
  if (items.length === 0) return null;
  return (
    <CategoryCarousel
      data={items}
      onChange={change}
      onViewableItemsChanged={reportVisibleChips}
      viewabilityConfig={FULLY_VISIBLE}
      contentContainerStyle={inset}
      testID={testID}
    />
  );
};

export const JobsCarouselSFS = connect(moduleDefinition, JobCarouselSFS, ({type, data}: State) => ({
  isFiltersLoading: type === 'LOADING',
  selectedJobs: data.selectedJobs,
  storeLabels: type === 'READY' ? data.jobs : NO_JOBS,
}));

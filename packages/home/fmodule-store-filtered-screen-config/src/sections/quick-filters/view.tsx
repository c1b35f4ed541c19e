import {connect} from '@lmco/core-runtime/views';
import * as z from '@lmco/core-schema';
import {QuickFiltersCarousel, type QuickFiltersCarouselItem} from '@lmco/dsgn-sstm/views';
import {getQuickFilterItems} from '@lmco/fmodule-store-filtered-screen';
import {FULLY_VISIBLE, useListInset, useSeenChips} from '@lmco/fmodule-store-filtered-screen/views';
import {useStoredDraft} from '@lmco/utils-views/views';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './update';

export const prepareQuickFilters = ({type, data}: State): readonly QuickFiltersCarouselItem[] =>
  getQuickFilterItems(data.quickFilters, data.choosenFilters, type === 'LOADING');

type Props = {
  readonly state: {
    readonly quickFilters: readonly QuickFiltersCarouselItem[];
    readonly chosen: State['data']['choosenFilters'];
  };
  readonly dispatch: (message: Msg) => void;
  readonly storeType: string;
  readonly testID?: string;
};

const SelectedFiltersSchema = z.record(z.string(), z.string());

const QuickFiltersSFSComponent = ({state, dispatch, storeType, testID}: Props) => {
  const {quickFilters, chosen} = state;
  useStoredDraft({
    key: `store-list/${storeType}/filters`,
    shape: SelectedFiltersSchema,
    value: chosen,
    restore: kept => {
      for (const [code, value] of Object.entries(kept))
        dispatch(msgs.quickFiltersChanged({code, value, isActive: false}));
    },
  });
  const inset = useListInset();
  const reportVisibleChips = useSeenChips(dispatch, msgs.makeRecordQuickFiltersAsRendered);
  if (quickFilters.length === 0) return null;
  return (
    <QuickFiltersCarousel
      data={quickFilters}
      onChange={({code, value, isActive}) => dispatch(msgs.quickFiltersChanged({code, value, isActive}))}
      onViewableItemsChanged={reportVisibleChips}
      viewabilityConfig={FULLY_VISIBLE}
      contentContainerStyle={inset}
      testID={testID}
    />
  );
};

export const QuickFiltersSFS = connect(moduleDefinition, QuickFiltersSFSComponent, (state: State) => ({
  quickFilters: prepareQuickFilters(state),
  chosen: state.data.choosenFilters,
}));

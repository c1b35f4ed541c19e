import {FakeSearchInput as NewFakeSearchInput} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {
  /** Empty if the response lacks it. */
  readonly storeName: string;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

export const FakeSearchInput = memo(({storeName, dispatch, testID}: Props) => (
  <NewFakeSearchInput
    label={storeName ? t('findInStore', {storeName}) : t('search')}
    onSearchPress={() => dispatch(msgs.searchPressed())}
    testID={testID}
  />
));

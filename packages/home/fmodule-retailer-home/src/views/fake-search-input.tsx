import {FakeSearchInput as NewFakeSearchInput} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {
  readonly storeName: string;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

export const FakeSearchInput = memo(({storeName, dispatch, testID}: Props) => (
  <NewFakeSearchInput
    label={t('findInStore', {storeName})}
    onSearchPress={() => dispatch(msgs.searchPressed())}
    testID={testID}
  />
));

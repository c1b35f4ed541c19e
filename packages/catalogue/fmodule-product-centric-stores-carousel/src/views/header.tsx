import {Header as KitHeader} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly testID?: string | undefined;
  readonly title: string;
  readonly onBackPress: () => void;
};

/** Header with the name of the kind of stores and a back button. */
export const Header = memo(({testID, title, onBackPress}: Props) => (
  <View style={ABOVE_LIST} testID={combineTestID(testID, 'HeaderContainer')}>
    <KitHeader useTopInset title={title} onBack={onBackPress} leaveLabel={t('accessibility.back')} />
  </View>
));

const ABOVE_LIST = {zIndex: 3} as const;

import {noop} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {RingButton} from '@lmco/smodule-notifications/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {ProfileCrown} from './profile-crown';

/** In the tabs, there is no back button. */
type Props = PropsWithChildren<{readonly onBackPress?: (() => void) | undefined}>;

/** The top row of the profile: back button, customer or company, and notifications. */
export const InlineHeader = ({onBackPress, children}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {onBackPress ? (
        <ButtonRound
          style="secondary"
          icon={IconNames.arrowsArrowLeft24}
          accessibilityLabel={t('accessibility.backBtn')}
          onPress={onBackPress}
        />
      ) : null}
      <View style={styles.middle}>{children}</View>
      <ProfileCrown />
      <RingButton iconColor={theme.colors.text.textPrimary} source="profile" addOnDisposeCallback={noop} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  middle: {flex: 1},
}));

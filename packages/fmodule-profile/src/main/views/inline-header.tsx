/*
 * Draws the row at the top of the profile, with a back button on one side and the notification
 * bell on the other. What going back means is left to the parent.
 */
import {noop} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText} from '@lmco/dsgn-sstm/views';
import {RingButton} from '@lmco/smodule-notifications/views';
import {View} from 'react-native';
import {t} from '../texts';

/**
 * The bell is given noop for its dispose callbacks, so this header keeps and runs none of them.
 */
export const InlineHeader = ({onBackPress}: {readonly onBackPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <ButtonText
        buttonTextStyle="primary"
        size="m"
        icon={IconNames.chevronsChevronLeft24}
        enableLeftPadding={false}
        disableAlignSelf
        accessibilityLabel={t('accessibility.backBtn')}
        onPress={onBackPress}
      />
      <RingButton iconColor={theme.colors.text.textPrimary} source="profile" addOnDisposeCallback={noop} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({row: {...components.rowAISB, minHeight: 48}}));

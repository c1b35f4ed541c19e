import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Tooltip} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {t} from '../texts';

const ICON = 16;

/** Explains the price next to it. */
export const InfoButtonWithTooltip = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  const [isShown, setShown] = useState(false);
  return (
    <Tooltip text={t('preReplacmentItemTootip')} isShow={isShown} onClose={() => setShown(false)}>
      <PressArea
        role="button"
        onPress={() => setShown(true)}
        drawnHeight={ICON}
        accessibilityLabel={t('accessibility.infoButton')}
        style={styles.button}
        testID="PrereplacementInfo"
      >
        <Icon name={IconNames.notificationInfo16} size={ICON} color={theme.colors.text.textTertiary} />
      </PressArea>
    </Tooltip>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({button: {marginLeft: paddings.x3}}));

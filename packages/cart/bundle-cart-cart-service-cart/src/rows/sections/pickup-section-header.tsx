import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes, NodeData} from '../../nodes/node';
import {t} from '../texts';

const ICON = 24;

export type PickupSectionHeaderProps = NodeData[ENodeTypes.PICKUP_SECTION_HEADER] & {
  readonly onInfoPress: () => void;
};

/** The header of the card with products that are only for pickup. */
export const PickupSectionHeader = memo((props: PickupSectionHeaderProps) => {
  const {title, headerMainIcon, hasInfoButton, onInfoPress} = props;
  const {styles, theme} = useStyles(stylesheet);
  const {textPrimary, textTertiary} = theme.colors.text;
  return (
    <View style={styles.row}>
      <Icon name={headerMainIcon} size={ICON} color={textPrimary} />
      <View style={styles.main}>
        <Typography.BodyM role="heading" aria-label={title} numberOfLines={1} style={styles.title}>
          {title}
        </Typography.BodyM>
        {hasInfoButton ? (
          <PressArea aria-label={t('accessibility.infoButton')} drawnHeight={ICON} onPress={onInfoPress}>
            <Icon name={IconNames.notificationInfo24} size={ICON} color={textTertiary} />
          </PressArea>
        ) : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, ...components.hidden, flex: 1, gap: paddings.x4, padding: paddings.x8},
  main: {...components.rowAISB, flex: 1, gap: paddings.x4},
  title: {flexShrink: 1},
}));

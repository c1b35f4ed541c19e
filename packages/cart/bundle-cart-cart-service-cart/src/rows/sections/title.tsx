import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {t} from '../texts';

const ICON = 16;

/** The title of a group of items, such as the sold out ones. */
export const Title = memo(({node: {data}, controls}: RowProps<ENodeTypes.TITLE_NODE>) => {
  const {title, showButton, options} = data;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={[styles.row, {marginTop: options.topOffset, marginBottom: options.bottomOffset}]}>
      <Typography.BodyMBold role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Typography.BodyMBold>
      {showButton ? (
        <PressArea
          aria-label={t('header.accessibility.deleteCart')}
          drawnHeight={ICON}
          onPress={controls.deleteCluster}
        >
          <Icon name={IconNames.cartDelete16} size={ICON} color={theme.colors.text.textSecondary} />
        </PressArea>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, minHeight: 22, paddingLeft: paddings.x8, paddingRight: paddings.x10},
  title: {flexShrink: 1},
}));

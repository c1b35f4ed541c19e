import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import type {StyleProp, TextStyle, ViewStyle} from 'react-native';
import {View} from 'react-native';
import type {BlockMsg} from '../block/messages';
import {makeOpenPhoneContactMsg, makeOpenSupportChatMsg} from '../block/messages';
import {moduleDefinition} from '../block/module';
import {tContacts as t} from '../texts';

type Props = {
  readonly style?: StyleProp<ViewStyle>;
  readonly titleStyle?: StyleProp<TextStyle>;
  readonly withShadow?: boolean;
  /** Name of the screen that contains the block. */
  readonly source: string;
  readonly shipmentNumber?: string;
};

/** Buttons for the support chat and a call. */
export const SupportBlock = ({
  dispatch,
  style,
  titleStyle,
  withShadow = false,
  source,
  shipmentNumber,
}: Props & BoundProps<{readonly type: 'Ready'}, BlockMsg>) => {
  const {styles} = useStyles(stylesheet, {withShadow});
  return (
    <View style={[styles.block, style]} testID="SupportBlock">
      <View>
        <Typography.H4Bold style={titleStyle}>{t('support.widget.title')}</Typography.H4Bold>
        <Typography.BodyM style={styles.subtitle}>{t('support.widget.subtitle')}</Typography.BodyM>
      </View>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <ButtonDefault
            size="m"
            title={t('support.widget.chat')}
            accessibilityLabel={t('support.accessibility.writeBtn')}
            onPress={() => dispatch(makeOpenSupportChatMsg(source, shipmentNumber))}
            prefixTestID="SupportWrite"
          />
        </View>
        <View style={styles.button}>
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t('support.widget.call')}
            accessibilityLabel={t('support.accessibility.callBtn')}
            onPress={() => dispatch(makeOpenPhoneContactMsg(source))}
            prefixTestID="SupportCall"
          />
        </View>
      </View>
    </View>
  );
};

export const ConnectedSupportBlock = connect(moduleDefinition, SupportBlock);

const stylesheet = createStyleSheet(({colors, components, paddings, roundings, shadows}) => ({
  block: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {withShadow: {true: shadows.Soft.M}},
  },
  subtitle: {color: colors.text.textSecondary},
  buttons: {...components.row, gap: paddings.x4},
  button: {flex: 1},
}));

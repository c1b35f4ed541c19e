import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {EntryPointState} from '../selectors';
import {lxOruEntryPointSelector} from '../selectors';
import {t} from '../texts';

export const OruEntryPointView = ({state, dispatch}: BoundProps<EntryPointState, Msg>) => {
  const {styles, theme} = useStyles(stylesheet);
  return state.isOruEntryPointEnabled ? (
    <PressArea
      onPress={() => dispatch(msgs.oru_entry_point_button_pressed())}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID="OruEntryPoint"
    >
      <View style={styles.header}>
        <View style={styles.title}>
          <Typography.BodyMBold style={styles.text}>{t('entryPoint.header')}</Typography.BodyMBold>
          <Illustration
            source={IllustrationsNames.IllustrationIdLabel}
            width={24}
            height={12}
            preserveAspectRatio
            aria-label={t('entryPoint.picture')}
          />
        </View>
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
      </View>
      <Typography.BodyS style={styles.description}>{t('entryPoint.description')}</Typography.BodyS>
    </PressArea>
  ) : null;
};

const ConnectedEntryPoint = connect(moduleDefinition, OruEntryPointView, lxOruEntryPointSelector);

/** Shows that the profile is linked to the bank's id, and opens the page for changing the personal data. */
export const LxOruEntryPointView = () => <ConnectedEntryPoint {...useDisposeOnUnmountHandler()} />;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x2,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.7},
  header: {...components.rowAI, gap: paddings.x4},
  title: {...components.rowAI, flex: 1, gap: paddings.x2},
  text: {flexShrink: 1},
  description: {color: colors.text.textTertiary},
}));

import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t as common} from '../../shared/texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {readonly dispatch: (message: Msg) => void};

type NothingProps = Props & {
  readonly title: string;
  readonly subtitle: string;
  readonly button: string;
};

const EmptyList = ({title, subtitle, button, dispatch}: NothingProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={title}
        subtitle={subtitle}
        primaryButton={{title: {text: button, style: 'semibold'}, onPress: () => dispatch(msgs.reload())}}
      />
    </View>
  );
};

/** Shown when no combo matches the filters. */
export const EmptyScreen = memo(({dispatch}: Props) => (
  <EmptyList
    title={t('emptyState.title')}
    subtitle={t('emptyState.subtitle')}
    button={t('emptyState.button')}
    dispatch={dispatch}
  />
));

/** Shown when no restaurant delivers combos to the address, whatever the filters are. */
export const NoLunches = memo(({dispatch}: Props) => (
  <EmptyList
    title={t('noLunches.title')}
    subtitle={t('noLunches.subtitle')}
    button={common('errorScreen.button')}
    dispatch={dispatch}
  />
));

export const ErrorScreen = memo(({dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreen404}
        title={common('errorScreen.title')}
        subtitle={common('errorScreen.subtitle')}
        primaryButton={{
          title: {text: common('errorScreen.button'), style: 'semibold'},
          onPress: () => dispatch(msgs.reload()),
        }}
      />
      <View style={styles.header}>
        <Header
          rightButtons={[
            {icon: IconNames.lineCross24, style: 'white', onPress: () => dispatch(msgs.backPress())},
          ]}
          prefixTestID="ComboListError"
        />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors}, {insets}) => ({
  card: {
    flexGrow: 1,
    paddingVertical: paddings.x12,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingTop: insets.top,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));

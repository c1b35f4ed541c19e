/*
 * Three notices are drawn here for when there are no combos to list: the filters match none, there
 * are none at all, or loading failed. They get nothing but dispatch, and the main button of each
 * sends the same reload message, so the update alone decides what a reload does. Being memoised,
 * they aren't drawn again by their parent while dispatch stays the same.
 */
import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {readonly dispatch: (message: Msg) => void};

/** The filters leave no combo. */
export const EmptyScreen = memo(({dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('emptyState.title')}
        subtitle={t('emptyState.subtitle')}
        primaryButton={{
          title: {text: t('emptyState.button'), style: 'semibold'},
          // The message doesn't mention the filters: whatever happens to them is up to the update.
          onPress: () => dispatch(msgs.reload()),
        }}
      />
    </View>
  );
});

/** Nobody brings combos there, whatever the filters say. */
export const NoLunches = memo(({dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('noLunches.title')}
        subtitle={t('noLunches.subtitle')}
        primaryButton={{
          title: {text: t('errorScreen.button'), style: 'semibold'},
          // The button borrows its label from the error screen, so a change to that text shows
          // here too.
          onPress: () => dispatch(msgs.reload()),
        }}
      />
    </View>
  );
});

export const ErrorScreen = memo(({dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Unlike the two cards, this takes up the whole screen and brings its own way out. The header
  // comes after the notice and lies over it, so it takes no room from it and its cross stays on
  // top.
  return (
    <View style={styles.screen}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('errorScreen.title')}
        subtitle={t('errorScreen.subtitle')}
        primaryButton={{
          title: {text: t('errorScreen.button'), style: 'semibold'},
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

/**
 * The inset is padding inside the header: the cross stays below the status bar while the
 * background still reaches the upper edge. The cards use flexGrow, so they fill free room in their
 * container.
 */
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

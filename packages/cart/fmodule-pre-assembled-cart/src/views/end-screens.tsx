import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ListEmptyComponent, ZeroScreen} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const WithCross = ({onPress, children}: PropsWithChildren<{readonly onPress: () => void}>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="PreAssembledCartScreen">
      <View style={styles.cross}>
        <ButtonRound
          icon={IconNames.lineCross24}
          style="white"
          onPress={onPress}
          accessibilityLabel={t('accessibility.close')}
          prefixTestID="PreAssembledCartClose"
        />
      </View>
      {children}
    </View>
  );
};

/** Shown if the store has no basket to offer. */
export const EmptyScreen = ({handlePress}: {readonly handlePress: () => void}) => (
  <WithCross onPress={handlePress}>
    <ListEmptyComponent
      emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
      title={t('emptyCartTitle')}
      description={t('emptyCartDescription')}
      buttonText={t('emptyCartButton')}
      onPress={handlePress}
      onPressTextButton={handlePress}
      testID="PreAssembledCartEmpty"
    />
  </WithCross>
);

type ErrorProps = {readonly handleBackPress: () => void; readonly handleRefresh: () => void};

export const ErrorScreen = ({handleBackPress, handleRefresh}: ErrorProps) => (
  <WithCross onPress={handleBackPress}>
    <ZeroScreen
      illustration={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t('errorTitle')}
      subtitle={t('errorSubtitle')}
      primaryButton={{
        size: 'xl',
        title: {text: t('errorButton'), style: 'semibold'},
        onPress: handleRefresh,
      }}
    />
  </WithCross>
);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  cross: {alignItems: 'flex-end', paddingTop: insets.top + paddings.x4, paddingHorizontal: paddings.x8},
}));

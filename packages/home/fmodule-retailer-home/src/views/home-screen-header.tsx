import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {Store} from '@lmco/smodule-stores';
import {combineTestID} from '@lmco/utils-views';
import {useHardwareBackPress} from '@lmco/utils-views/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type HeaderProps = {
  readonly logoImageUri?: string | undefined;
  readonly logoColor?: string | undefined;
  readonly retailerName: string;
  readonly onBackButtonPress: () => void;
  readonly onRetailerLogoPress: () => void;
  readonly testID?: string | undefined;
  /** A line below the name. */
  readonly children?: ReactNode;
};

/** Logo and name of the retailer, with a back button. */
export const HomeScreenHeader = memo((props: HeaderProps) => {
  const {logoImageUri, logoColor, retailerName, onBackButtonPress, onRetailerLogoPress, testID, children} =
    props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bar} testID={testID}>
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style="secondary"
        onPress={onBackButtonPress}
        accessibilityLabel={t('accessibility.goToPreviousScreenLabel')}
        prefixTestID={combineTestID(testID, 'Back')}
      />
      <PressArea drawnHeight={40} aria-hidden tabIndex={-1} onPress={onRetailerLogoPress}>
        <ShopEmblem uri={logoImageUri} color={logoColor} size={40} />
      </PressArea>
      <View style={styles.texts}>
        <Typography.H5Bold numberOfLines={1} accessibilityRole="header" aria-level={1}>
          {retailerName}
        </Typography.H5Bold>
        {children}
      </View>
    </View>
  );
});

type WrapperProps = {
  readonly store: Store | null | undefined;
  readonly onPressClose: () => void;
  readonly testID?: string;
  readonly children?: ReactNode;
};

export const HomeHeaderWrapper = ({store, onPressClose, testID, children}: WrapperProps) => {
  useHardwareBackPress(() => {
    onPressClose();
    return true;
  });
  if (!store) return null;
  const {name, appearance} = store.retailer;
  return (
    <HomeScreenHeader
      logoImageUri={appearance?.miniLogoImage}
      logoColor={appearance?.backgroundColor}
      retailerName={name}
      onBackButtonPress={onPressClose}
      onRetailerLogoPress={onPressClose}
      testID={testID}
    >
      {children}
    </HomeScreenHeader>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}, {insets}) => ({
  bar: {
    ...components.rowAI,
    // Above the shadow of the content below.
    zIndex: 1,
    gap: paddings.x6,
    height: 60 + insets.top,
    paddingTop: insets.top + paddings.x2,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1},
}));

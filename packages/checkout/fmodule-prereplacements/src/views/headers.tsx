import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, Typography} from '@lmco/dsgn-sstm/views';
import type {ProductsListMsg, ProductsListState} from '@lmco/fmodule-products-list';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly showSearchButton?: boolean;
  readonly handleSearchPress: () => void;
  readonly goBackPress: () => void;
};

export const ProductsHeaderPrereplacements = memo(
  ({showSearchButton = false, handleSearchPress, goBackPress}: Props) => (
    <Header
      title={t('title')}
      subtitle={t('subtitle')}
      backgroundColor="transparent"
      useTopInset
      onBack={goBackPress}
      leaveLabel={t('accessibility.back')}
      rightButtons={
        showSearchButton
          ? [
              {
                icon: IconNames.catalogSearch24,
                size: 'm',
                style: 'secondary',
                accessibilityLabel: t('accessibility.search'),
                onPress: handleSearchPress,
              },
            ]
          : []
      }
      prefixTestID="Prereplacements"
    />
  ),
);

/** The rounded corners of the panel show the grey of the screen, even below a white view. */
export const PREREPLACEMENTS_HEADER_TOP_OFFSET = 20;

const Heading = ({title}: {readonly title: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.band}>
      <View style={styles.panel}>
        <Typography.H5Bold role="heading">{title}</Typography.H5Bold>
      </View>
    </View>
  );
};

type ListHeaderProps = {readonly productListStore: {readonly id: string}};

/** The title of the product list. */
export const ListHeaderPrereplacements = ({productListStore}: ListHeaderProps) => {
  const [title] = useSpawnedModule<ProductsListState, ProductsListMsg, string | undefined>(
    productListStore.id,
    state => state.title,
  );
  return <Heading title={title ?? t('title')} />;
};

export const PreReplacementRecsHeader = () => <Heading title={t('similarProducts')} />;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  band: {
    zIndex: 1,
    marginTop: -PREREPLACEMENTS_HEADER_TOP_OFFSET,
    paddingTop: PREREPLACEMENTS_HEADER_TOP_OFFSET,
    pointerEvents: 'box-none',
  },
  panel: {
    paddingTop: paddings.x6,
    paddingBottom: paddings.x2,
    paddingHorizontal: paddings.x8,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));

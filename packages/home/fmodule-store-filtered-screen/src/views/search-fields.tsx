import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {FakeSearchInput, Icon, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {getListPadding} from './measures';

type FieldProps = {
  readonly label: string;
  readonly onPress: () => void;
  readonly isDisabled?: boolean;
  readonly testID?: string | undefined;
};

/** A button that looks like a search field and opens the search. */
export const FilteredStoresFakeSearchInput = memo(
  ({label, onPress, isDisabled = false, testID}: FieldProps) => {
    const {styles, theme} = useStyles(stylesheet);
    return (
      <PressArea
        isDisabled={isDisabled}
        drawnHeight={HEIGHT}
        aria-label={label}
        onPress={onPress}
        style={({pressed}) => [styles.field, pressed && styles.pressed]}
        testID={combineTestID(testID, 'SearchInputButton')}
      >
        <Icon name={IconNames.catalogSearch24} color={theme.colors.text.textSecondary} />
        <Typography.BodyM numberOfLines={1} ellipsizeMode="tail" style={styles.label}>
          {label}
        </Typography.BodyM>
      </PressArea>
    );
  },
);

export const Search = ({label, onPress, testID}: Omit<FieldProps, 'isDisabled'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.search}>
      <FilteredStoresFakeSearchInput label={label} onPress={onPress} testID={testID} />
    </View>
  );
};

type FakeSearchProps = Pick<FieldProps, 'label' | 'onPress'> & {readonly isLoading?: boolean};

export const FakeSearch = memo(({label, onPress, isLoading = false}: FakeSearchProps) => {
  const {styles} = useStyles(stylesheet);
  return isLoading ? (
    <View style={styles.placeholder} role="group" accessible aria-label={t('loading')}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={HEIGHT} radius={HEIGHT / 2} />
      </Skeleton>
    </View>
  ) : (
    <View style={styles.fake}>
      <FakeSearchInput label={label} onSearchPress={onPress} testID="FakeSearch" />
    </View>
  );
});

const HEIGHT = 40;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {screen}) => {
  const sidePadding = getListPadding(screen.width);
  return {
    field: {
      ...components.rowAI,
      height: HEIGHT,
      gap: paddings.x4,
      paddingHorizontal: paddings.x6,
      borderRadius: roundings.x10,
      backgroundColor: colors.surface.surfaceSolidSecondary,
    },
    pressed: {opacity: 0.6},
    label: {flex: 1, color: colors.text.textSecondary},
    search: {paddingHorizontal: paddings.x8, paddingTop: paddings.x8},
    placeholder: {
      ...components.hidden,
      height: HEIGHT,
      marginTop: paddings.x4,
      marginHorizontal: sidePadding,
    },
    fake: {
      paddingTop: paddings.x4,
      paddingHorizontal: sidePadding,
      backgroundColor: colors.surface.surfacePrimary,
    },
  };
});

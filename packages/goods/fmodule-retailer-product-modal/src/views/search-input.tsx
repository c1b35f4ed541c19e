import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {t} from '../texts';

export type SearchInputProps = {
  /** `undefined` until the store is known. Empty if the response lacks the name. */
  readonly retailerName: string | undefined;
  readonly onSearchInputPress: () => void;
  readonly testID?: string;
};

/** Looks like an input and opens the search in this store. Disabled until the store is known. */
export const SearchInput = ({retailerName, onSearchInputPress, testID}: SearchInputProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={HEIGHT}
      isDisabled={retailerName === undefined}
      onPress={onSearchInputPress}
      testID={combineTestID(testID, 'SearchInput')}
      style={({pressed}) => [styles.field, pressed && styles.pressed]}
    >
      <Icon name={IconNames.catalogSearch16} size={16} color={theme.colors.text.textTertiary} />
      {retailerName === undefined ? null : (
        <Typography.BodyM numberOfLines={1} style={styles.text}>
          {retailerName ? t('search', {retailerName}) : t('searchWithoutName')}
        </Typography.BodyM>
      )}
    </PressArea>
  );
};

const HEIGHT = 40;

const stylesheet = createStyleSheet(({components, paddings, colors: {surface, text}}) => ({
  field: {
    ...components.rowAI,
    gap: paddings.x4,
    height: HEIGHT,
    paddingHorizontal: paddings.x6,
    borderRadius: HEIGHT / 2,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  text: {flexShrink: 1, color: text.textTertiary},
}));

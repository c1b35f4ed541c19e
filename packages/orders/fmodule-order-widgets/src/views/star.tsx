import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {
  readonly index: number;
  readonly onPressStar: (index: number) => void;
  readonly isActive: boolean;
};

export const Star = ({index, onPressStar, isActive}: Props) => {
  const {theme} = useStyles(stylesheet);
  const {surface} = theme.colors;
  return (
    <PressArea
      testID="Star"
      drawnHeight={32}
      accessibilityLabel={t('accessibility.star', {count: index + 1})}
      android_ripple={{borderless: false, radius: 16}}
      onPress={() => onPressStar(index)}
    >
      <Icon
        name={IconNames.productCardRating32}
        size={32}
        color={isActive ? surface.surfaceBadgeOrange : surface.surfaceSolidTertiary}
      />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(() => ({}));

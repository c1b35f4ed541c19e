import {ThemeProvider} from '@lmco/core-theme/views';
import {CarouselPaginator} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';

type Props = {
  readonly content: {
    readonly items: readonly {readonly isDarkBackground?: boolean}[];
    readonly currentItemIndex?: number;
  };
};

/** Dots over the hero banner, light on a dark banner. */
export const HeroBannerPaginator = memo(({content: {items, currentItemIndex: index = 0}}: Props) => {
  return (
    <ThemeProvider themeStyle={items[index]?.isDarkBackground ? 'light' : 'dark'}>
      <CarouselPaginator
        carouselItems={items.length}
        position={index + 1}
        selectedColor="surfaceAdditional"
        unSelectedColor="surfaceSolidTertiary"
      />
    </ThemeProvider>
  );
});

import 'react-native';

declare module 'react-native' {
  interface AccessibilityProps {
    /**
     * Of a heading, for screen readers in browsers: 1 names the page. The kit's texts know theirs by their
     * style.
     */
    'aria-level'?: number | undefined;
  }
}

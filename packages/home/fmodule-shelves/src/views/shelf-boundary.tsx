import {Component, type PropsWithChildren} from 'react';

type Props = PropsWithChildren<{
  /** Another one is worth another try. */
  readonly shelf: unknown;
}>;

/** A shelf that can't be drawn is left out; the others stay. */
export class ShelfBoundary extends Component<Props, {readonly hasFailed: boolean}> {
  override state = {hasFailed: false};

  static getDerivedStateFromError() {
    return {hasFailed: true};
  }

  override componentDidUpdate({shelf}: Props) {
    if (this.state.hasFailed && shelf !== this.props.shelf) this.setState({hasFailed: false});
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

interface PdfProps {
  source: { uri: string };
  onError?: (failure: Error) => void;
}

/** In the place of react-native-pdf: another source breaks off the download, whose failure its present owner hears. */
export function pdfViewer() {
  const { Component, createElement } = jest.requireActual<typeof import('react')>('react');
  class Pdf extends Component<PdfProps> {
    override componentDidUpdate({ source }: PdfProps) {
      if (source.uri !== this.props.source.uri) this.props.onError?.(new Error('Canceled'));
    }
    override render() {
      return createElement('Pdf', this.props);
    }
  }
  return { __esModule: true, default: Pdf };
}

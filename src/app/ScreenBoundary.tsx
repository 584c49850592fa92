import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/Button';
import { EmptyComponent } from '@/ui/EmptyComponent';

interface Props {
  retry: () => void;
  children: ReactNode;
}

/** A screen that can't be loaded or drawn takes nothing else down with it. */
export class ScreenBoundary extends Component<Props, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  retry = () => {
    this.props.retry();
    this.setState({ failed: false });
  };

  render() {
    if (!this.state.failed) return this.props.children;
    return (
      <View style={styles.page}>
        <EmptyComponent title="页面没有打开，请检查网络后重试" />
        <Button title="重试" enabled onPress={this.retry} containStyle={styles.button} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: '#FFFFFF' },
  button: { width: 160, marginTop: 24 },
});

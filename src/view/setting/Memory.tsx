/*
 * Reads the device's memory figures once on opening and lists total, maximum and used memory in
 * megabytes.
 */
import { useEffect, useState } from 'react';
import { memoryFigures } from '@/platform/device/memory';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows } from '@/ui/rows/MenuRows';

/**
 * Uses decimal megabytes and rounds up: 1,500,000 bytes shows as 2 MB, and 0 stays 0 MB.
 */
const inMegabytes = (bytes: number) => `${Math.ceil(bytes / 1e6)} MB`;

export default function Memory() {
  const [figures, setFigures] = useState({ totalMemory: 0, maxMemory: 0, usedMemory: 0 });
  // Until the figures arrive, and also when reading them fails, the rows show the zeros set above.
  useEffect(() => void memoryFigures().then(setFigures, () => undefined), []);
  const rows = [
    { title: '总内存', bytes: figures.totalMemory },
    { title: '最大内存', bytes: figures.maxMemory },
    { title: '使用内存', bytes: figures.usedMemory },
  ];
  return (
    <RowsPage>
      <MenuRows rows={rows.map(({ title, bytes }) => ({ title, detail: inMegabytes(bytes) }))} />
    </RowsPage>
  );
}

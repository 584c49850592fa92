async function canSeekIn(video: Blob): Promise<boolean> {
  const src = URL.createObjectURL(video);
  const player = Object.assign(document.createElement('video'), { preload: 'metadata', src });
  await new Promise((loaded) => (player.onloadedmetadata = player.onerror = loaded));
  const isWhole = Number.isFinite(player.duration) && player.duration > 0 && player.seekable.length > 0;
  URL.revokeObjectURL(src);
  return isWhole;
}

/** The same pictures and sound, with an index in front of them. */
async function repacked(video: Blob): Promise<Blob> {
  const { BlobSource, BufferTarget, Conversion, Input, MP4, Mp4OutputFormat, Output } = await import('mediabunny');
  const input = new Input({ source: new BlobSource(video), formats: [MP4] });
  const output = new Output({ target: new BufferTarget(), format: new Mp4OutputFormat({ fastStart: 'in-memory' }) });
  await (await Conversion.init({ input, output })).execute();
  return new Blob([output.target.buffer!]);
}

/** A browser records in fragments, which may not tell their length. If they can't be mended, they still play. */
export const seekableVideo = async (video: Blob) =>
  (await canSeekIn(video)) ? video : repacked(video).catch(() => video);

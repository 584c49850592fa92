/** A local file as a part of a form; streamed from where it lies. */
export interface FilePart {
  uri: string;
  name: string;
  type: string;
}

/** Named parts in order; a file part keeps its own name and type. */
export async function multipart(parts: readonly (readonly [name: string, value: string | FilePart])[]): Promise<FormData> {
  const form = new FormData();
  // The phone's network layer takes a file part as it stands.
  for (const [name, value] of parts) form.append(name, value as string);
  return form;
}

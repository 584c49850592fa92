export interface ClassroomParams {
  SurfaceBatch: {
    classId: string;
    className: string;
    /** The card that was tapped. */
    item: { studentCount?: number };
  };
}

// React's tasks, each in a turn of its own, by priority and then by age.
(function scheduler(node, phone) {
  const tasks = [];
  let level = 3;
  let turn = false;
  let began = 0;
  const work = () => {
    turn = false;
    tasks.sort((a, b) => a.level - b.level || a.id - b.id);
    const task = tasks[0];
    if (!task) return;
    [level, began] = [task.level, node.now()];
    const { fn } = task;
    task.fn = null;
    phone.guarded(() => {
      const more = fn?.(false);
      if (typeof more === 'function') task.fn = more;
    });
    level = 3;
    if (!task.fn) tasks.splice(tasks.indexOf(task), 1);
    next();
  };
  const next = () => {
    if (turn || !tasks.length) return;
    turn = true;
    node.later(work);
  };
  let taskId = 0;
  phone.drawing = () => tasks.length > 0;
  return {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback(wanted, fn) {
      const task = { id: ++taskId, level: wanted, fn };
      tasks.push(task);
      next();
      return task;
    },
    unstable_cancelCallback: (task) => void (task.fn = null),
    unstable_getCurrentPriorityLevel: () => level,
    unstable_shouldYield: () => node.now() - began > 16,
    unstable_requestPaint() {},
    unstable_now: node.now,
  };
});
